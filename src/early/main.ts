/*
 * The build puts this script into index.html (build/earlyScript.ts). It requests the first screen's data and pictures
 * while the app's code is still loading. The app takes them over, and makes its usual calls for whatever is missing.
 * Its imports count twice towards the first load, so it must not reach Vue or `localStore`.
 */
import { readQuery, routeOf } from '@/host/address'
import { HOME } from '@/tabs'
import { requestCampaign } from './campaign'
import { requestGoodsPage } from './goodsPage'
import { requestHome } from './home'
import { preloadCode } from './preload'

/** The files that pages need beyond the first load, filled in by the build. */
declare const PAGE_FILES: { table: string[]; goodsPage: string[]; campaign: string[] }

const address = location.hash.slice(1)
const route = routeOf(address) || HOME

if (route === HOME) requestHome(readQuery(address))
else if (route === 'pages/goodsDetails/goodsDetailsPages') {
  void requestGoodsPage(readQuery(address))
  preloadCode(PAGE_FILES.goodsPage)
} else if (route === 'pages/newdouble11/newdouble11') {
  void requestCampaign(readQuery(address))
  preloadCode(PAGE_FILES.campaign)
} else preloadCode(PAGE_FILES.table)
