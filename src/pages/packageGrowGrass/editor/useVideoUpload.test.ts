/*
 * Tests the video upload with a fake `XMLHttpRequest`, so that each test decides when a request
 * ends and with which status. The permit comes from the shop of the test gateway, and an effect
 * scope plays the part of the page, so stopping the scope closes it. The cases cover the end of an
 * upload, the refusals before anything is sent, and cancelling.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { platform, useBrowserPlatform, usePlatform } from '@/platform'
import { changed, held, openShop } from '@gateway/testing'
import { useVideoUpload } from './useVideoUpload'

const PERMIT = 'ORDERTK/trial/v1/getQiniuInfo'
/**
 * 100 × 1024 × 1024 bytes. A file of exactly this size is already refused, so the default in
 * `openUpload` is one byte less.
 */
const LIMIT = 104857600

afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  useBrowserPlatform()
})

function openUpload(size = LIMIT - 1) {
  const sent: Sending[] = []
  /** A request that ends when the test says so. */
  class Sending {
    status = 0
    upload = { onprogress: vi.fn() }
    onloadend() {}
    open() {}
    send = () => sent.push(this)
    /**
     * Like a real request, an aborted one still reports its end, with status 0.
     */
    abort = vi.fn(() => this.end(0))
    end(status: number) {
      this.status = status
      this.onloadend()
    }
  }
  vi.stubGlobal('XMLHttpRequest', Sending)
  // `size` has no setter on a `File`, so it is defined on the object itself; that spares the test
  // a real file of 100 MB.
  const file = Object.defineProperty(new File([''], 'clip.webm'), 'size', { value: size })
  usePlatform({ album: { ...platform.album, chooseVideo: async () => file } })

  const onUploaded = vi.fn()
  const page = effectScope()
  const upload = page.run(() => useVideoUpload(onUploaded))!
  return { shop: openShop(), toast: vi.spyOn(showPrompt, 'LUMOshowToast'), sent, onUploaded, page, upload }
}

it.each([
  { status: 200, text: '上传完成', videos: 1 },
  { status: 401, text: '上传失败！', videos: 0 },
  { status: 0, text: '上传失败！', videos: 0 },
])('waits for the store after the last byte, and says $text on status $status', async ({ status, text, videos }) => {
  const { upload, sent, toast, onUploaded } = openUpload()
  const ended = upload.choose()
  // The permit is fetched before the video is sent, so the request appears a little after `choose`
  // was called.
  await expect.poll(() => sent.length).toBe(1)
  // All bytes are out here, but the store hasn't answered. The second `choose` must still be
  // turned away.
  sent[0]!.upload.onprogress({ loaded: 10, total: 10 })
  await upload.choose()
  expect(toast).toHaveBeenCalledWith('视频正在上传中，请稍后再试')

  sent[0]!.end(status)
  await ended

  expect(toast).toHaveBeenLastCalledWith(text)
  expect(onUploaded).toHaveBeenCalledTimes(videos)
  expect(upload.isUploading.value).toBe(false)
})

it.each([
  { size: LIMIT, text: '请上传小于100M视频' },
  { size: 1, text: '上传失败！' },
])('sends nothing that is too large or has no token: $text', async ({ size, text }) => {
  const { shop, upload, sent, toast } = openUpload(size)
  shop.reply(
    PERMIT,
    changed((permit) => delete permit.qiniuToken),
  )

  await upload.choose()

  expect(toast).toHaveBeenLastCalledWith(text)
  expect([sent.length, upload.isUploading.value]).toEqual([0, false])
})

it('sends no video that was cancelled before its token came, and stops the next with its page', async () => {
  const { shop, upload, sent, toast, page } = openUpload()
  const late = held()
  shop.reply(PERMIT, late.reply)
  const first = upload.choose()
  await expect.poll(() => upload.isUploading.value).toBe(true)
  // The permit of the first upload is still held back, so there is no request to abort yet. Once
  // it is released, only the second upload may send.
  upload.cancel()
  const second = upload.choose()
  late.release()
  await first
  await expect.poll(() => sent.length).toBe(1)
  expect(upload.isUploading.value).toBe(true)

  page.stop()
  await second

  expect(sent[0]!.abort).toHaveBeenCalled()
  expect(toast).not.toHaveBeenCalled()
})
