/*
 * Tests how the blocks of a body change when a picture is inserted or a block is removed. A small
 * helper fills a body from plain names and reads it back as names, so that each case can state its
 * blocks before and after as a list.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { useBlocks } from './useBlocks'

afterEach(() => vi.restoreAllMocks())

/** Names that end in ".jpg" are pictures. */
function openBody(names: string[]) {
  const body = useBlocks()
  body.fill(
    names.map((name) => (name.endsWith('.jpg') ? { kind: 'picture', address: name } : { kind: 'text', text: name })),
  )
  return {
    ...body,
    // Looks the ID up at the time of the call, since blocks move as others come and go.
    idAt: (index: number) => body.blocks.value[index]!.id,
    names: () => body.blocks.value.map((block) => (block.kind === 'text' ? block.text : block.address)),
  }
}

// A picture goes after the selected block, or to the end if none is selected. A second tap on
// block 0 deselects it, and a tap on another block moves the selection. A picture that would come
// last is followed by an empty paragraph.
it.each([
  { taps: [], after: ['a', 'b', 'new.jpg', ''] },
  { taps: [0], after: ['a', 'new.jpg', 'b'] },
  { taps: [0, 1], after: ['a', 'b', 'new.jpg', ''] },
  { taps: [0, 0], after: ['a', 'b', 'new.jpg', ''] },
])('inserts a picture after taps on the blocks $taps', ({ taps, after }) => {
  const body = openBody(['a', 'b'])
  for (const index of taps) body.toggle(body.idAt(index))

  body.insertPicture('new.jpg')

  expect(body.names()).toEqual(after)
  // The insertion also clears the selection.
  expect(body.selectedId.value).toBeUndefined()
})

// Removing the only block is put to the member as clearing it, and leaves an empty paragraph in
// its place.
it.each([
  { before: ['a', 'b'], agrees: true, question: '是否删除该内容？', after: ['b'] },
  { before: ['a', 'b'], agrees: false, question: '是否删除该内容？', after: ['a', 'b'] },
  { before: ['only.jpg'], agrees: true, question: '是否清空该内容？', after: [''] },
])('leaves $after of $before, and always a paragraph to write in', async ({ before, agrees, question, after }) => {
  const confirm = vi.spyOn(showPrompt, 'confirm').mockResolvedValue(agrees)
  const body = openBody(before)

  await body.remove(body.idAt(0))

  expect(confirm.mock.lastCall![0].message).toBe(question)
  expect(body.names()).toEqual(after)
  expect(body.blocks.value[0]!.kind).toBe('text')
})
