import { schemeHandler } from '@/common/links/schemeHandler'
import type { Query } from '@/host'
import { writeQuery } from '@/host'
import { updateTag } from './updateTag'

/**
 * For pages that only redirect external links: credits the sharer and replaces the page with the target, passing on
 * the link's query.
 */
export function forwardLink(target: string, query: Query) {
  updateTag.keepTag(query.tag)
  const { jump: _, ...values } = query
  schemeHandler.gotoPage(`${target}?${writeQuery({ jump: 'redirectTo', ...values })}`)
}
