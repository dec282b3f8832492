/*
 * Opens the picture preview in a document and drives it with synthetic touches: one inside the
 * opening time must leave it open, a later one must close it.
 */
import { expect, it } from 'vitest'
import { pause } from '@tests/pause'
import { previewImages } from './previewImages'

const PICTURE = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw=='

const preview = () => document.querySelector('.van-image-preview')

/** Vant closes the preview by its touches, not by a click. */
function touch() {
  const target = document.querySelector('.van-image-preview__swipe-item')!
  const touches = [new Touch({ identifier: 1, target })]
  target.dispatchEvent(new TouchEvent('touchstart', { touches, bubbles: true, cancelable: true }))
  target.dispatchEvent(new TouchEvent('touchend', { bubbles: true, cancelable: true }))
}

it('stays open after the double tap that opened it, and closes with a later tap', async () => {
  previewImages([PICTURE])
  await expect.poll(preview).toBeVisible()
  touch()
  // 900 ms outlast the 800 in which `beforeClose` refuses, so the next touch may close the
  // preview.
  await pause(900)
  expect(preview()).toBeVisible()

  touch()
  await expect.poll(preview).not.toBeVisible()
})
