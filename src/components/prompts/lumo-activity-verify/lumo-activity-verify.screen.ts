/*
 * Solves the puzzle in a browser, once by dragging and once by keyboard. Both tests call open()
 * first, which returns the left edge of the gap, since the gap is random.
 */
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-vue'
import { page, userEvent } from 'vitest/browser'
import '@/look/tokens.css'
import '@/look/base.css'
import sample from './lumo-activity-verify.sample.vue'
import { cellLeft, START } from './puzzle'

const slider = page.getByRole('slider')
const left = () => Number((slider.element() as HTMLInputElement).value)

async function open() {
  render(sample)
  await page.getByRole('button', { name: '安全验证' }).click()
  const label = page.getByRole('img', { name: '个字待拼合' }).element().getAttribute('aria-label')!
  // The label counts characters from 1 and cellLeft from 0: 第3 gives place 2, so 542 - 98 × 2 =
  // 346.
  return cellLeft(Number(label.match(/第(\d)/)![1]) - 1)
}

/** Drags the handle's left edge to `to`: that edge is the finger's position on the screen, in rpx, minus 113. */
function drag(to: number) {
  const { left } = slider.element().getBoundingClientRect()
  // Turns rpx into pixels, 750 to the window's width, and then makes them relative to the slider,
  // as dragAndDrop expects.
  const at = (value: number) => ({ x: ((value + 113) * innerWidth) / 750 - left, y: 10 })
  return userEvent.dragAndDrop(slider, slider, { sourcePosition: at(START), targetPosition: at(to), force: true })
}

it('is solved by dropping the piece into its gap, and resets after a miss', async () => {
  const gap = await open()
  // Only drops more than 0 and less than 38 past the edge fit, so -10 misses and +10 hits.
  await drag(gap - 10)
  await expect.poll(left).toBe(START)
  await expect.element(page.getByText('验证通过')).not.toBeInTheDocument()

  await drag(gap + 10)
  await expect.element(page.getByText('验证通过')).toBeVisible()
})

it('is solved with the arrow keys and Enter', async () => {
  const gap = await open()
  ;(slider.element() as HTMLElement).focus()
  while (left() <= gap) await userEvent.keyboard('{ArrowRight}')
  await expect.element(page.getByText('验证通过')).not.toBeInTheDocument()
  // Being over the gap is not enough; Enter drops the piece.
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByText('验证通过')).toBeVisible()
})
