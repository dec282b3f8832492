/*
 * Tests `showPrompt.confirm` against a running host and the dialog in the document: its queue,
 * repeated questions, and the answer it gives when no button is tapped. The pages are empty, as
 * only their place in the host's stack matters.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { defineComponent } from 'vue'
import { sleep } from '@/common/waiting/sleep'
import { host } from '@/host'
import { showPrompt } from './showPrompt'

const screen = async () => ({ default: defineComponent(() => () => null) })
const rows = { 'pages/a': {}, 'pages/b': {} }

beforeEach(() =>
  host.start({
    home: 'pages/a',
    table: { rows, screens: { 'pages/a': screen, 'pages/b': screen } },
    loadTable: async () => ({ rows, screens: {} }),
    tabs: [],
    defaultTitle: '',
    titleBar: {},
    lostScreen: {},
    onUnknownPage: () => {},
    // Rethrown so that an error handed over by the host isn't swallowed.
    onError: (error) => {
      throw error
    },
    history: false,
  }),
)
afterEach(() => host.stop())

const dialog = () => document.querySelector<HTMLElement>('.van-dialog')
/**
 * Checks the display too, since the element may be in the document while hidden.
 */
const isOpen = (message: string) =>
  vi.waitFor(() => {
    expect(dialog()?.textContent).toContain(message)
    expect(dialog()!.style.display).not.toBe('none')
  })
const tap = (text: string) =>
  [...dialog()!.querySelectorAll('button')].find((button) => button.textContent === text)!.click()

it('shows dialogs one after another', async () => {
  const first = showPrompt.confirm({ message: '删除地址？' })
  const second = showPrompt.confirm({ message: '取消订单？', confirmText: '取消订单', cancelText: '再想想' })
  await isOpen('删除地址？')
  tap('确定')
  expect(await first).toBe(true)
  await isOpen('取消订单？')
  tap('再想想')
  expect(await second).toBe(false)
})

it('asks once when a button was tapped twice, and again after the answer', async () => {
  const ask = () => showPrompt.confirm({ message: '删除图片？' })
  // The repeat is answered with false while the first question is still open.
  const [first, second] = [ask(), ask()]
  expect(await second).toBe(false)
  await isOpen('删除图片？')
  tap('确定')
  expect(await first).toBe(true)

  const third = ask()
  // `sleep` resolves to nothing, so undefined here means that the question is still open after 50
  // ms and wasn't refused as a repeat.
  expect(await Promise.race([third, sleep(50)])).toBeUndefined()
  host.pressBack()
  expect(await third).toBe(false)
})

it("cancels on the phone's back and keeps the page", async () => {
  // A second page gives back somewhere to go: had it got through to the host, one page would be
  // left.
  await host.push('/pages/b')
  const answer = showPrompt.confirm({ message: '离开？' })
  await isOpen('离开？')
  host.pressBack()
  expect(await answer).toBe(false)
  expect(host.pages).toHaveLength(2)
})

it('picks the harmless choice on back when cancelling has an effect', async () => {
  const answer = showPrompt.confirm({ message: '继续填写？', unanswered: true })
  await isOpen('继续填写？')
  host.pressBack()
  expect(await answer).toBe(true)
})

it('drops a question whose page was left while the dialog was loading', async () => {
  await host.push('/pages/b')
  const answer = showPrompt.confirm({ message: '点击确定返回' })
  // Goes back without waiting for the dialog to open, so the question loses its page while still
  // loading.
  host.back()
  expect(await answer).toBe(false)
})

it('closes a question that has nothing left to ask', async () => {
  const solved = new AbortController()
  const answer = showPrompt.confirm({ message: '重新选择？', unanswered: null, signal: solved.signal })
  await isOpen('重新选择？')
  solved.abort()
  // Null tells this ending apart from true and false, the answers of the buttons.
  expect(await answer).toBeNull()
})
