/*
 * Requests the home page's menu, floors and featured products ahead of the app. The floors of the
 * stored or default menu entry are fetched at once, without waiting for the menu.
 */
import { listOf } from '@/common/values/listOf'
import { firstScreenPictures } from '@/components/browsing/content-floors/floorPictures'
import type { Query } from '@/host'
import { isMenuFresh, storedMenu } from '@/pages/tabBar/home/storedMenu'
import { featured, tabSearchFields } from '@/pages/tabBar/home/tabSearch'
import { settings } from '@settings'
import { preloadPicture } from './preload'
import { requestEarly } from './requestEarly'

async function requestFloors(id: string) {
  const reply = await requestEarly('DEDEDI/api/cms/index', { id })
  firstScreenPictures(listOf(reply?.data)).forEach(preloadPicture)
}

async function requestMenu(knownId?: string) {
  const id = (await requestEarly('DEDEDI/api/cms/getNewTitles', {}))?.navs?.[0]?.h5_url
  // A second request for floors is sent only if the first guess was wrong: with "a" expected, a
  // menu starting with "a" adds nothing, one starting with "b" loads b's floors too.
  if (id && id !== knownId) await requestFloors(id)
}

/** The first calls of `useHome` and `useHomeGoods`. */
export function requestHome({ iconMenu, ccode }: Query) {
  // These rare links choose their floors differently.
  if (iconMenu || ccode) return
  const stored = storedMenu()[0]?.h5_url
  const expected = stored || settings.homeContent
  if (expected) void requestFloors(expected)
  // A stored menu that is still fresh needs no request.
  if (!stored || !isMenuFresh(Date.now())) void requestMenu(expected)
  void requestEarly('SEARCHHK/search/v2/findListByParamsWap', tabSearchFields(featured))
}
