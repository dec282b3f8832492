/*
 * Runs both forms of the privacy box through a table of ticks and taps, and compares the emitted
 * events, in order, and the stored consent with each row.
 */
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-vue'
import { page } from 'vitest/browser'
import '@/look/tokens.css'
import '@/look/base.css'
import { localStore } from '@/common/storage/localStore'
import { openShop } from '@gateway/testing'
import PrivacyBox from './privacyBox.vue'

it.each([
  { form: 'home', isTicked: false, tap: 'button', events: ['know true'], isStored: false },
  { form: 'home', isTicked: true, tap: 'button', events: ['know true', 'know false'], isStored: true },
  { form: 'my', isTicked: false, tap: 'button', events: [], isStored: false },
  { form: 'my', isTicked: true, tap: 'button', events: ['confirm false'], isStored: true },
  { form: 'my', isTicked: true, tap: 'mask', events: ['know true', 'know false'], isStored: false },
] as const)('$form form, ticked $isTicked, tap on the $tap: stored $isStored', async (row) => {
  openShop({ guest: true })
  const events: string[] = []
  render(PrivacyBox, {
    props: {
      showPrivacyBox: true,
      privacyBox_type: row.form,
      onClick_know: (staysOpen) => events.push(`know ${staysOpen}`),
      onClick_confirm: (staysOpen) => events.push(`confirm ${staysOpen}`),
    },
  })
  // Ticking raises no event of its own: the ticked "my" form reports just "confirm false" after
  // the button.
  if (row.isTicked) await page.getByRole('checkbox').click()
  if (row.tap === 'button') await page.getByRole('button', { name: '确定' }).click()
  else document.querySelector<HTMLElement>('.van-overlay')!.click()

  expect(events).toEqual(row.events)
  // Consent needs both the tick and the button; in the last row the box is ticked, but the mask
  // closes it and nothing is stored.
  expect(localStore.get_privacyBox() === 'yes').toBe(row.isStored)
})
