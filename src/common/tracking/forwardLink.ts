import { schemeHandler } from '@/common/links/schemeHandler'
import type { Query } from '@/host'
import { writeQuery } from '@/host'
import { updateTag } from './updateTag'

/**
 * For pages that are only the address of another one in links from outside: credits the sharer and opens the other
 * page in their place, with the link's own values.
 */
export function forwardLink(target: string, query: Query) {
  updateTag.keepTag(query.tag)
  const { jump: _, ...values } = query
  schemeHandler.gotoPage(`${target}?${writeQuery({ jump: 'redirectTo', ...values })}`)
}
