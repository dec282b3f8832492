// Path and fields of the calls that the page's first screen waits for. The script in index.html sends them too.
import type { SingleDetail } from '@/common/goods/detailRecords'

export const detailCall = (code: string, memberId?: string) =>
  ['PRODUCTTK/single/v1/detail-new', { code, memberId }] as const

export const activitiesCall = ({ groups, singleCode }: SingleDetail) =>
  ['MARKNEW/mark/mkt/activitySingle', { singleCodes: groups?.map(({ code }) => code).join() || singleCode }] as const

export const couponsCall = (singleCode: string, memberId?: string) =>
  ['MARKNEW/mark/coupons/findSingleCode', { singleCode, memberId }] as const

export const tagCall = (singleCode: string) =>
  ['MARKETINGTK/marketing/v1/findSingleTagImg', { channel: 'Mobile', singleCode }] as const

export const groupsCall = (singleCode: string) =>
  ['MARKETINGTK/group/findGroupListForConfigId', { singleCode }] as const

export const flashCall = (singleCode: string) => ['MS/flash/sku/getDetailByFlashId', { singleCode }] as const
