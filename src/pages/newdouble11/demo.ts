/*
 * Names example visits to the campaign page, each by the query that opens it.
 */
import type { Demos } from '@/host'

export default {
  newdouble11: {
    品质生活节: 'pageId=113437',
    分类会场: 'pageId=112911',
    短会场: 'pageId=112958',
    直播弹窗: 'pageId=112984',
    浏览得红包: 'pageId=112973&prizeCashId=P1',
    即将开始: 'pageId=112849&page_nav=0',
    已结束: 'pageId=113689',
    配置有误: 'pageId=110404',
  },
} satisfies Demos
