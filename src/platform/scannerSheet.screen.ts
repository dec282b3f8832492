/*
 * Runs the scanner sheet on a canvas stream that replaces the camera. The tests cover a successful
 * scan, closing the sheet while permission is pending, and a refusal; the first two also watch the
 * video track to see that the camera is released.
 */
import { expect, it, vi } from 'vitest'
import { qrCodeUrl } from '@/common/share/posters/pictures'
import { host } from '@/host'
import { button, openClient, sees, topRoute } from '@tests/client'
import { scannerSheet } from './scannerSheet'
import { Cancelled } from './types'

/** A camera in front of this code. */
async function pointCameraAt(code: string) {
  const picture = new Image()
  picture.src = qrCodeUrl(code, 'H')
  await picture.decode()
  const canvas = Object.assign(document.createElement('canvas'), { width: 480, height: 640 })
  const context = canvas.getContext('2d')!
  context.fillStyle = '#ddd'
  context.fillRect(0, 0, 480, 640)
  // Centres the code: (480 - 240) / 2 = 120 across and (640 - 240) / 2 = 200 down, which leaves a
  // plain margin around it.
  context.drawImage(picture, 120, 200, 240, 240)
  const stream = canvas.captureStream()
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockResolvedValue(stream)
  // The track is returned so that a test can see when it has ended.
  return stream.getTracks()[0]!
}

it('reads a code, closes and switches the camera off', async () => {
  await openClient('/pages/my/setPage')
  const camera = await pointCameraAt('ABCD2345')

  expect(await scannerSheet()).toBe('ABCD2345')
  // Polled, because the sheet stops the camera in a promise callback that may run after the result
  // is delivered.
  await expect.poll(() => camera.readyState).toBe('ended')
  expect(document.querySelector('dialog')).toBeNull()
})

it.each([
  { way: 'its button', cancel: () => button('取消').click() },
  { way: "the phone's back", cancel: () => host.pressBack() },
])('is closed by $way, also before the camera is allowed', async ({ cancel }) => {
  await openClient('/pages/my/setPage')
  const camera = await pointCameraAt('ABCD2345')
  // Taken from the mock before the next lines replace it with one that waits for `allow`.
  const stream = await navigator.mediaDevices.getUserMedia()
  let allow = () => {}
  const permission = new Promise<void>((resolve) => (allow = resolve))
  vi.mocked(navigator.mediaDevices.getUserMedia).mockReturnValue(permission.then(() => stream))
  // The expectation is attached before the cancel, so the rejection never goes unhandled.
  const scan = expect(scannerSheet()).rejects.toThrow(Cancelled)
  await cancel()
  await scan

  // Permission that comes after the closing must still end with the camera off.
  allow()
  await expect.poll(() => camera.readyState).toBe('ended')
  // The back press closed just the sheet, and the page below stayed.
  expect(topRoute()).toBe('pages/my/setPage')
})

it('says that the camera was refused', async () => {
  await openClient('/pages/packageMemberEvents/pages/memberAwardPage', { mobile: '13800138001' })
  // The sheet tells a refusal by this error name; other names get the general message that the
  // camera failed to open.
  const refusal = new DOMException('Permission denied', 'NotAllowedError')
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(refusal)
  await button('扫码核销').click()

  await sees('请允许使用您的相机')
})
