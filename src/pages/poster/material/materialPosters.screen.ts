/*
 * Drives the material poster pages in a test client, from the choice of pictures to the saved
 * files. The album's save is replaced by a function, so that the tests can count the attempts or
 * read the QR codes back from the files. Besides the normal path, the cases cover an empty choice,
 * a single bad picture, a missing member tag and a refused permission.
 */
import { expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { NotAllowed, platform, usePlatform } from '@/platform'
import { settings } from '@settings'
import { changed } from '@gateway/testing'
import { button, openClient, sees, shown, tapTwice } from '@tests/client'
import { readCode } from '@tests/readCode'

const OWN_TAG = 'HL8K26'
const DETAIL = '/pages/poster/pages/posterDetail?id=13'

const picture = (number: number) => shown.getByRole('checkbox', { name: `第${number}张图片` })
/**
 * Only finished posters have this button, so its count tells how many were drawn.
 */
const posters = shown.getByRole('button', { name: /放大第\d张海报/ })

function useAlbum(saveImage: (file: Blob | string) => Promise<void>) {
  usePlatform({ album: { ...platform.album, savesDirectly: true, saveImage } })
}

it("saves the chosen pictures, each with its own link and the member's tag", async () => {
  const saved: (Blob | string)[] = []
  useAlbum(async (file) => void saved.push(file))
  await openClient('/pages/poster/pages/posterIndex')
  // Without this entry the member's tag has to be fetched again while the posters are made.
  localStore.removeStorageSync('lumo_DG_state')
  await shown.getByText('这样买更划算').click()
  // All pictures start out chosen, so this tap drops the second and leaves the first and third.
  await picture(2).click()
  await button('生成海报').click()
  await sees('生成海报完成')
  expect(posters.elements()).toHaveLength(2)

  // Both taps together must save each poster once; a second run would add more links to the list
  // below.
  await tapTwice(button('保存海报'))
  await sees('保存相册成功')
  expect((await Promise.all(saved.map(readCode))).map(({ text }) => text)).toEqual([
    `${settings.h5Path}/pages/packageMS/pages/msIndexPage?c=4201&tag=${OWN_TAG}`,
    `${settings.h5Path}/pages/packageKanjia/pages/kanJiaListPage?alias=kj01&tag=${OWN_TAG}`,
  ])
})

it('asks for a choice and keeps the earlier one when no picture is chosen', async () => {
  await openClient('/pages/poster/pages/posterDetail?id=14')
  // A marker: it would be gone if the empty choice were stored.
  localStore.setLumo_orvell_poster_info(['earlier'])
  // The only picture is chosen from the start, so one tap empties the choice.
  await picture(1).click()
  await button('生成海报').click()
  await sees('请选择想要生成海报的图片')
  expect(localStore.getLumo_orvell_poster_info()).toEqual(['earlier'])
})

it.each([
  { fault: 'is missing', change: { banner_image_show: settings.imageRoot + 'material/none.webp' } },
  { fault: 'has no place for its code', change: { qrcode_location: '' } },
])('names a picture that $fault and makes the others', async ({ change }) => {
  // Starts on another page, because the changed reply has to be in place before the details are
  // loaded.
  const shop = await openClient('/pages/my/setPage')
  shop.reply(
    'DEDEDI/api/MaterialSubject/detail',
    changed((_, reply) => Object.assign(reply.data.subjectPostersList[1], change)),
  )
  await host.push(DETAIL)
  await button('生成海报').click()
  await expect.element(button('重新生成')).toBeEnabled()
  await sees('第2张生成图片失败')
  expect(posters.elements()).toHaveLength(2)
})

it("makes no posters while the member's tag cannot be loaded", async () => {
  const shop = await openClient(DETAIL)
  localStore.removeStorageSync('lumo_DG_state')
  shop.reply('DGApi/External/tagSystemStorager', { returnCode: -2, message: '服务繁忙' })
  await button('生成海报').click()
  // One button for each of the three pictures, as all of them fail without a tag.
  await expect.poll(() => button('重新生成').elements()).toHaveLength(3)
  await expect.element(button('保存海报')).toBeDisabled()
})

it('asks for the album permission once, not for each poster', async () => {
  let tries = 0
  useAlbum(async () => {
    tries++
    throw new NotAllowed()
  })
  await openClient(DETAIL, { guest: true })
  await button('生成海报').click()
  await sees('生成海报完成')
  await button('保存海报').click()
  await sees('您需要授权相册权限')
  await button('取消').click()
  // Several posters are waiting to be saved, yet the first refusal has to end the run.
  expect(tries).toBe(1)
})
