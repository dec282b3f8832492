import type { EventFields } from '@/common/server/eventLog'
import { request } from '@/common/server/request'
import { hasTokens } from '@/common/server/session'
import { listOf } from '@/common/values/listOf'

interface FoundEvents {
  hits?: { hits?: { _source: EventFields }[] | null }
}

/** Finds logged events by their fields, newest first, for example the products that a member viewed. */
async function esSearch(search: EventFields): Promise<EventFields[]> {
  const fields = { searchStr: JSON.stringify(search), pageStart: 0, pageSize: 20 }
  const { object } = await request.LumoRequest('ES/userinfo/search', fields, { login: hasTokens() })
  const found = JSON.parse(object || '{}') as FoundEvents
  return listOf(found.hits?.hits).map(({ _source }) => _source)
}

export const exposure = { esSearch }
