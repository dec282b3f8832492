/*
 * Swaps the text of one mounted component and watches its button come and go.
 */
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-vue'
import LumoText from './lumo-text.vue'

it('offers the full text only when it does not fit on the line', async () => {
  const long = '早晚各用一次，大约两周能看到变化，'.repeat(3)
  const { getByRole, rerender, emitted } = await render(LumoText, { props: { text: '很好用' } })
  const more = getByRole('button', { name: '查看' })
  await expect.element(more).not.toBeInTheDocument()

  await rerender({ text: long })
  await expect.element(more).toBeVisible()
  // Between two texts that are both too long, the button has to stay and still report its click.
  await rerender({ text: `${long}还会再买` })
  await more.click()
  expect(emitted('clickMore')).toHaveLength(1)

  await rerender({ text: '很好用' })
  await expect.element(more).not.toBeInTheDocument()
})
