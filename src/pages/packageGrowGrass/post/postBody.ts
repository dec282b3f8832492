import { uncodeUtf16, utf16toEntities } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import type { BodyElement } from './calls'

/** A paragraph as it was typed, or a picture by its full address. */
export type BodyBlock = { kind: 'text'; text: string } | { kind: 'picture'; address: string }

const EMPTY_TEXTS = ['', ' ', '\n']

export const readBody = (elements: BodyElement[] | null | undefined) =>
  listOf(elements)
    .flatMap((element) => Object.entries(element ?? {}))
    .flatMap(([name, value]): BodyBlock[] => {
      if (typeof value !== 'string') return []
      if (name === 'txt') return [{ kind: 'text', text: uncodeUtf16(value) }]
      return name === 'img' ? [{ kind: 'picture', address: value }] : []
    })

/** Reads a `contentJson`. Undefined if it is damaged, which an editor must not take for an empty body. */
export function parseBody(json: string | null | undefined) {
  try {
    return readBody(JSON.parse(json || '[]'))
  } catch {
    return undefined
  }
}

/** Every block, the empty ones too. */
export const bodyElements = (blocks: BodyBlock[]) =>
  blocks.map((block): BodyElement =>
    block.kind === 'text' ? { txt: utf16toEntities(block.text) } : { img: block.address },
  )

/** The body as it is sent, without its empty blocks; an empty string if none is left. */
export function writeBody(blocks: BodyBlock[]) {
  const filled = blocks.filter((block) => (block.kind === 'text' ? !EMPTY_TEXTS.includes(block.text) : block.address))
  return filled.length ? JSON.stringify(bodyElements(filled)) : ''
}
