import type { Calls, DataReply, Path, PathVia } from '@/common/calls'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, jsonRequest, noSession, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { host, writeQuery } from '@/host'
import { settings } from '@settings'
import { get_hotGoods } from './hotGoods'

/** The guides whom a member added in enterprise WeChat, and the chat groups. */
export interface GuideCheck {
  HAS_QY_GUIDE: boolean
  qy_guide_num: number
  last_create_time: string
  has_qw_chat_group: boolean
  qw_chat_group: { chat_id: string }[]
}

/** A member without orders lacks some of the records. */
export interface AnnualReport {
  stat_list: {
    stat_register?: { diff_day: number; register_time: string }
    stat_order_goods?: { goods: string[] | null; first_pay_time: string }
    stat_order_rank?: { rank: number | string }
    stat_order_count?: { order_count: number }
    stat_order_total?: { order_total: number | string }
    stat_most_order?: { pay_time: string }
    stat_order_like?: { goods: { single_title: string; num: number }[] | null }
    title_info?: { title: string }
  }
  coupon_info?: { coupon_id: string; DISCOUNT: number | string; MEMO: string; NAME: string }
}

type DataOf<P extends Path> = Calls[P]['reply'] extends DataReply<infer Data> ? Data : never

async function ask<P extends PathVia<'jsonRequest'>>(path: P, fields: Calls[P]['fields']): Promise<DataOf<P>> {
  const reply = (await jsonRequest(path, fields)) as DataReply<DataOf<P>>
  return reply.data
}

function memberId() {
  const id = localStore.getMemberID()
  if (!id) throw noSession()
  return id
}

const notAdded = () => new RequestError('未添加企微成员', { returnCode: -1 })

const hasQyGuide = async () =>
  ask('ESHK/api/services/check/hasQyGuide', { MEMBER_ID: memberId(), token: localStore.getAccessToken() })

/** Rejects for a member without a guide. */
async function hasQyGuide_qyGuideNum() {
  const { qy_guide_num } = await hasQyGuide()
  if (!(qy_guide_num > 0)) throw notAdded()
  return qy_guide_num
}

/** Whether the member has yet to add the shop's enterprise WeChat, and may be asked to. */
export async function lacksWeCom() {
  const data = await ask('ESHK/api/services/scrm/userHasWeCom', { member_id: memberId() })
  return String(data.type_we_com) === '0'
}

/** Resolves for a member who has NOT added the shop's enterprise WeChat; else it rejects. */
async function userHasWeCom() {
  if (!(await lacksWeCom())) throw new RequestError('已添加企微成员')
}

/** Resolves for a member who has added the shop's enterprise WeChat; else it rejects. */
async function userHasWeCom_three() {
  const data = await ask('ESHK/api/services/scrm/existWeCom', { member_id: memberId() })
  if (Number(data?.has_wechat) !== 1) throw notAdded()
}

/** The products that the member viewed, newest first; `title` is the product code. */
const get_activeUserLogList = () =>
  ask('ESHK/api/services/user/activeUserLogList', {
    member_id: localStore.getMemberID(),
    actionName: 'goodsDetailPageView',
    query_time: '最近720天',
    field_name: 'singleCode_var',
  })

const get_Report = () => ask('ESHK/api/services/annualAccount/getReport', { token: localStore.getAccessToken() })

/** A short link to the top page. Shows a refusal itself. */
async function post_slink() {
  const page = host.pages.at(-1)
  // Links are passed on, so what identifies the viewer of a web page is left out.
  const query = writeQuery({ ...page?.query, appType: undefined, memberID: undefined, accessToken: undefined })
  const url = `${settings.h5Path}/${page?.route ?? ''}${query && '?'}${query}`
  try {
    const data = await ask('ESHK/api/services/generate/slink', { url, action_type: 'POST' })
    if (!data?.short_link) throw new RequestError(undefined)
    return data.short_link
  } catch (error) {
    if (error instanceof RequestError) showPrompt.LUMOshowToast1(failureText(error))
    throw error
  }
}

export const LogonWithoutPassword = {
  hasQyGuide,
  hasQyGuide_qyGuideNum,
  userHasWeCom,
  userHasWeCom_three,
  get_hotGoods,
  get_activeUserLogList,
  get_Report,
  post_slink,
}
