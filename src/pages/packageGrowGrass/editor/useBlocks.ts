/*
 * Keeps the body as a list of blocks, each with an id from a counter, so that selecting and
 * removing still find the right block after others have moved. Loading a saved body, inserting and
 * removing all go through this list, and none of them leaves it empty.
 */
import { ref } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import type { BodyBlock } from '../post/postBody'
import { confirmRemoval } from './confirmRemoval'

type Block = BodyBlock & { id: number }

/** The paragraphs and pictures of a body that is being written. It always has at least one block. */
export function useBlocks() {
  let lastId = 0
  const withId = (block: BodyBlock): Block => ({ ...block, id: ++lastId })
  const emptyText = () => withId({ kind: 'text', text: '' })

  const blocks = ref([emptyText()])
  /** The next picture goes after this block. */
  const selectedId = ref<number>()

  function fill(saved: BodyBlock[]) {
    if (saved.length) blocks.value = saved.map(withId)
  }

  function toggle(id: number) {
    selectedId.value = selectedId.value === id ? undefined : id
  }

  function insertPicture(address: string) {
    const { length } = blocks.value
    // Without a selection `findIndex` gives -1, so the sum is 0 and the picture goes to the end.
    // With the second of three blocks selected it is 2, just before the third.
    const place = blocks.value.findIndex(({ id }) => id === selectedId.value) + 1 || length
    blocks.value.splice(place, 0, withId({ kind: 'picture', address }))
    if (place === length) blocks.value.push(emptyText())
    selectedId.value = undefined
  }

  async function remove(id: number) {
    const isOnly = blocks.value.length === 1
    if (!(await confirmRemoval(isOnly ? '是否清空该内容？' : '是否删除该内容？'))) return
    const others = blocks.value.filter((block) => block.id !== id)
    blocks.value = others.length ? others : [emptyText()]
    if (!isOnly) showPrompt.LUMOshowToast('内容块已移除')
  }

  return { blocks, selectedId, fill, toggle, insertPicture, remove }
}
