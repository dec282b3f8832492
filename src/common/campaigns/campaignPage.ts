import { NotFoundError } from '@/common/page/loadState'
import { RequestError } from '@/common/server/request'
import { findActivityPage, type ActivityPage } from './activityPage'
import { campaignCall } from './campaignCall'
import { readCampaignStyles } from './campaignStyles'

/** A product as the operators entered it. */
export interface ConfiguredGoods {
  code?: string | null
  image?: string | null
  title?: string | null
  price?: number | string | null
  originPrice?: number | string | null
  /** "shield" hides it among the hot goods. */
  supplierName?: string | null
}

/** Which of these fields an entry has depends on its block's key. */
export interface ConfiguredEntry {
  image_url?: string | null
  url?: string | null
  title?: string | null
  products?: (ConfiguredGoods | null)[] | null
  /** Numbered pictures and their links. */
  [numbered: `${'data' | 'url'}${number}`]: string | null | undefined
  /** 999 marks the picture that claims the shop's fixed campaign coupon. */
  order?: number | string | null
  /** A coupon batch. */
  coupon_text?: number | string | null
  fudou_type?: number | string | null
  /** A wide picture that scrolls sideways. */
  baokuan_url?: string | null
  select_color?: string | null
  /** Goods codes, joined by ",". */
  idstrs?: string | null
  /** The live pop-up's period by the phone's clock, such as "2026-05-01 10:00:00", and how often it opens. */
  start_time?: string | null
  end_time?: string | null
  show_type?: number | string | null
}

export interface ActivityBlock {
  key: string
  value?: (ConfiguredEntry | null)[] | null
}

/** An activity page of the kind "newdouble". */
export interface CampaignPage extends ActivityPage {
  /** From the top of the page to its bottom. */
  list?: (ActivityBlock | null)[] | null
  /** The style sheet of the campaign's web page. */
  style?: string | null
  /** A JSON record of style texts. */
  uniapp_style?: string | null
}

/** A campaign's configuration and styles, for `useLoading`. `pageId` and `cache` come from the page's query. */
export async function findCampaign(pageId: string | undefined, cache?: string) {
  if (!pageId) throw new NotFoundError('缺少必要参数')
  const [, fields] = campaignCall(pageId, cache)
  const page = await findActivityPage<CampaignPage>(fields).catch((error: unknown) => {
    // The code 200 counts as no configuration; its message would read like a success.
    if (!(error instanceof RequestError && String(error.returnCode) === '200')) throw error
  })
  if (!page) throw new RequestError('暂无数据...')
  return { page, styles: readCampaignStyles(page) }
}
