import { schemeHandler } from '@/common/links/schemeHandler'
import type { Query } from '@/host'
import { updateTag } from './updateTag'

/**
 * For pages that are only the address of another one in links from outside: credits the sharer and opens the other
 * page in their place, with the link's own values.
 */
export function forwardLink(target: string, query: Query) {
  updateTag.keepTag(query.tag)
  const values = Object.entries(query).filter(([name]) => name !== 'jump')
  const pairs = values.map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
  schemeHandler.gotoPage(`${target}?${['jump=redirectTo', ...pairs].join('&')}`)
}
