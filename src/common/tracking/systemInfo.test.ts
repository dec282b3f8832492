/*
 * Runs the page tracking on a started host, with a test shop that collects the reported events.
 * The page contexts are filled by hand, as the trail takes its values from them and its order from
 * the host's page stack. A test therefore pushes its further pages before it reads the trail or
 * reports.
 */
import { afterEach, beforeEach, expect, it } from 'vitest'
import { getGlobalAPP } from '@/common/storage/globalData'
import { host } from '@/host'
import { openShop, reportedEvents, type OpenShop } from '@gateway/testing'
import { exposure } from './exposure'
import { systemInfo } from './systemInfo'

const HOME = 'pages/tabBar/homePages'
const GOODS = 'pages/goodsDetails/goodsDetailsPages'
const screen = { template: '' }

let shop: OpenShop

beforeEach(async () => {
  shop = openShop()
  getGlobalAPP().globalData.launchChannel = 'Android'
  const table = { rows: { [HOME]: { name: '首页' }, [GOODS]: {} }, screens: {} }
  await host.start({
    home: HOME,
    table,
    loadTable: () => Promise.reject(new Error('No network')),
    tabs: [],
    defaultTitle: '',
    titleBar: screen,
    lostScreen: screen,
    onUnknownPage: () => {},
    onError: () => {},
    history: false,
  })
  Object.assign(host.pages[0]!.context, { pageDataType: '首页', pageDataValue: '首页', pageDataUUID: 'u1' })
})
afterEach(host.stop)

const events = () => reportedEvents(shop)

it('builds the trail to the top page, one entry for each page', async () => {
  await host.push('/' + GOODS)
  // A comma separates the pages of the trail, so the one inside 'a,b' has to come out as '|'.
  Object.assign(host.pages[1]!.context, { pageDataType: '商品详情', pageDataValue: 'a,b', pageDataUUID: 'u2' })

  expect(systemInfo.getCurPageS()).toBe(
    'pages/start/APP?pageDataValue=ANDROID_Android&pageDataType=ANDROID_Android,' +
      `${HOME}?pageDataValue=首页&pageDataType=首页&pageDataUUID=u1,` +
      `${GOODS}?pageDataValue=a|b&pageDataType=商品详情&pageDataUUID=u2`,
  )
})

it('uses the terminal type as the referrer of the first page', () => {
  expect(systemInfo.getBFPageInfo()).toEqual({ pid: 'ANDROID_Android', ptype: 'ANDROID_Android', puuid: '', ploc: '' })
})

it('reports the page and the one before it, also one that the page table lacks', async () => {
  // No row is found for this route, so `CurPage` falls back to a fixed text, while the home page
  // below still supplies `SupPageName`.
  await host.push('/pages/unknown')
  // A count of 0 is still reported, because `getRouting` leaves the field out only when it is
  // undefined.
  await systemInfo.getRouting('C1', 0)

  expect(events()).toMatchObject([
    {
      actionName: 'loadPageInfo',
      userId: 'M-1',
      CurPage: '未声明的页面',
      SupPageName: '首页',
      SupPageUUID: 'u1',
      contentId: 'C1',
      orderCount: 0,
    },
  ])
})

it('finds the logged events of a member, newest first', async () => {
  const look = (code: string, actionName = 'goodsDetailPageView') =>
    systemInfo.esInsert(() => ({ singleCode_var: code }), actionName)
  await look('S1')
  await look('S2')
  await look('S3', 'addToCart')

  // These fields travel as JSON in `searchStr`, so this `pageSize` is separate from the 20 that
  // `esSearch` sends beside it. The action name keeps 'S3' out.
  const found = await exposure.esSearch({ actionName: 'goodsDetailPageView', userId: 'M-1', pageSize: 50 })
  expect(found.map((event) => event.singleCode_var)).toEqual(['S2', 'S1'])
})
