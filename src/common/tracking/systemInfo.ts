import { rowOf } from '@/common/links/pagesPath'
import { logEvent, type EventFields } from '@/common/server/eventLog'
import { randomText } from '@/common/server/formPost'
import { getBFPageInfo, getCurPageInfo, getCurPageS } from '@/common/server/pageTrail'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { host, painted } from '@/host'

const getCurrentPagePath = () => host.pages.at(-1)?.route ?? ''

/** The top page and the one below it, with the page trail. */
function trailRecord(): EventFields {
  const [current, former] = [getCurPageInfo(), getBFPageInfo()]
  const [row, formerRow] = [rowOf(getCurrentPagePath()), rowOf(host.pages.at(-2)?.route ?? '')]
  return {
    ...current,
    CurPageType: current.ptype,
    CurPageValue: current.pid,
    CurPageUUID: current.puuid,
    CurPageLoc: current.ploc,
    SupPageType: former.ptype,
    SupPageValue: former.pid,
    SupPageUUID: former.puuid,
    SupPageLoc: former.ploc,
    paths: getCurPageS(),
    CurPage: row?.fileName ?? '未声明的页面',
    CurPageName: row?.titleName,
    CurPagePath: row?.path,
    SupPage: formerRow?.fileName,
    SupPageName: formerRow?.titleName,
    SupPagePath: formerRow?.path,
  }
}

const report = (actionName: string, fields: EventFields = {}) =>
  logEvent(actionName, () => ({ ...trailRecord(), ...fields }))

/** Reports the page that was opened. Recommended content is named by its id, some pages count orders. */
async function getRouting(contentId = '', orderCount?: number) {
  // The shopper may be on another page after the wait.
  const trail = trailRecord()
  // Signing and sending would delay the page's first frame.
  await painted()
  await logEvent('loadPageInfo', () => ({
    ...trail,
    ...(contentId && { contentId, conduct: 'recommendDetails' }),
    ...(orderCount !== undefined && { orderCount }),
  }))
}

const change_actionName = (actionName: string, singleCode = '') =>
  report(actionName, singleCode ? { singleCode_var: singleCode } : {})

const rechargeSuccessLog = (label: string, amount: string | number = '') =>
  report('orvCZSuccess', amount === '' ? { attr1_var: label } : { attr1_var: label, unit_price: amount })

/** The fields reported for a viewed product, named as in the event log. */
interface SeenGoods {
  singleCode_var?: string
  singleTitle_var?: string
  wareName_var?: string
  brandName_var?: string
  supplierName_var?: string
  sourceName_var?: string
  attr1_var?: string
  unit_price?: string | number
  productCode_var?: string
  alirec_trace_info?: string
}

const SEEN_FIELDS: (keyof SeenGoods)[] = [
  'alirec_trace_info',
  'singleCode_var',
  'singleTitle_var',
  'wareName_var',
  'brandName_var',
  'supplierName_var',
  'sourceName_var',
  'attr1_var',
  'unit_price',
  'productCode_var',
]

type GoodsPage = 'goodsDetailsPages' | 'msDetailPage'
const commonKey = (pageName: GoodsPage) => `lumo_Storage_common_${pageName}_data` as const

/** Saves the current page context for this page's product view reports. */
const save_common_recommend_data = (pageName: GoodsPage) =>
  localStore.setStorageSync(commonKey(pageName), trailRecord())

/** Reports a product view to the recommendation service. Like `esInsert` it builds the fields itself and never rejects. */
async function uploading_single_data(pageName: GoodsPage, describe: () => SeenGoods & EventFields) {
  try {
    const goods = describe()
    const seen = Object.fromEntries(SEEN_FIELDS.filter((name) => name in goods).map((name) => [name, goods[name]]))
    const singleCodeArr = [{ ...seen, promoType_var: '', promoName_var: '', alirec_scene_id: 'scene_id_1' }]
    const jsonStr = JSON.stringify({ ...localStore.readRecord(commonKey(pageName)), singleCodeArr })
    await request.LumoRequest('ESHK/api/services/airec/productExposure', { jsonStr })
  } catch (error) {
    ignoreFailure(error)
  }
}

/**
 * Page tracking. Dates, labels and prices are separate modules (`dates`, `goodsLabels`, `prices`, `priceCard`), so that
 * most of them stay out of the first bundle.
 */
export const systemInfo = {
  RandomPageString: randomText,
  getCurPageInfo,
  getBFPageInfo,
  getCurPageS,
  getCurrentPagePath,
  getRouting,
  change_actionName,
  rechargeSuccessLog,
  /** `logEvent`, as most pages know it. */
  esInsert: (describe: Parameters<typeof logEvent>[1], actionName: string) => logEvent(actionName, describe),
  save_common_recommend_data,
  uploading_single_data,
}
