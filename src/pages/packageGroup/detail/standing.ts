/*
 * Turns a group's record into what the viewer reads and can press. `viewpointOf` first reduces the
 * record to a state, the viewer's role and the missing members; `groupStanding` and
 * `squadStanding` then choose texts and buttons from that alone. They hold no state, and the
 * buttons carry only the names of actions, which `useGroupActions` carries out.
 */
import { SUBSIDY_CAMPAIGN } from '../campaigns'
import type { GroupDetail } from './calls'

/**
 * Each name is also a key of `actions` in `useGroupActions`, so a new one needs a handler there to
 * compile.
 */
export type GroupAction = 'join' | 'invite' | 'openItem' | 'openOrder' | 'contactManager' | 'openList'

/** What a group's state means for the viewer. */
export interface Standing {
  /** A number is emphasised. */
  headline: (string | number)[]
  hint?: string
  /** The last one is the main button. */
  buttons: [label: string, action: GroupAction][]
}

export interface Viewpoint {
  state: 'open' | 'full' | 'formed' | 'failed'
  isMember: boolean
  isHead: boolean
  /** The members that are still needed. */
  missing: number
  /**
   * Empty when the group came without a campaign.
   */
  configId: string
}

/** Undefined for a state or a membership that the client doesn't know. */
export function viewpointOf({ group, isJoin, config }: GroupDetail, memberId: string): Viewpoint | undefined {
  // Never negative: 4 members in a group of 3 leave 0 missing, which makes it full.
  const missing = Math.max(0, group.joins - group.joinsed)
  const recruiting = missing ? 'open' : 'full'
  // WAIT and AWAIT mean the same here; the count decides between open and full. Any other status
  // finds no entry and gives undefined.
  const state = ({ WAIT: recruiting, AWAIT: recruiting, COMPLETE: 'formed', FAUL: 'failed' } as const)[group.status]
  if (!state || !['Y', 'N'].includes(isJoin)) return
  // Ids may come as numbers, and 12 would not equal "12" without the conversion.
  const isHead = String(group.memberId) === memberId
  return { state, isMember: isJoin === 'Y', isHead, missing, configId: String(config?.configId ?? '') }
}

const aboutToForm: Standing = { headline: ['即将成团'], buttons: [] }

export function groupStanding({ state, isMember, missing, configId }: Viewpoint): Standing {
  // Shared by the formed and the failed group; the headline is left for each case to add.
  const another: Omit<Standing, 'headline'> = {
    hint: '请重新选择团购参团或发起团购',
    buttons: [['我要去开团\\参团', 'openItem']],
  }
  // Without a default case, a new state fails to compile until it is handled here.
  switch (state) {
    case 'open': {
      const headline = ['距离拼团成功还差', missing, '人']
      if (!isMember) return { headline, buttons: [['我要一起拼', 'join']] }
      const hint = configId === SUBSIDY_CAMPAIGN ? '邀请好友参团，即可成团获得宝贝 ↓' : '分享到3个群，拼团成功率98%'
      return { headline, hint, buttons: [['邀请好友参团', 'invite']] }
    }
    case 'full':
      return aboutToForm
    case 'formed':
      if (!isMember) return { ...another, headline: ['该团购已成功成团'] }
      return {
        headline: ['恭喜您拼团成功！'],
        buttons: [
          ['再团一次', 'openItem'],
          ['查看订单详情', 'openOrder'],
        ],
      }
    case 'failed':
      // The member's hint is spread last and so replaces the one from `another`, while the button
      // stays. For others `false` is spread, which adds nothing.
      return {
        ...another,
        headline: ['成团人数不足，团购已结束'],
        ...(isMember && { hint: '订单退款将会在1-7个工作日原路返还' }),
      }
  }
}

/**
 * Differs from `groupStanding` in sending outsiders of a finished squad to the manager instead of
 * to the item, and in having a text of its own for the head.
 */
export function squadStanding({ state, isMember, isHead, missing }: Viewpoint): Standing {
  const manager: Standing['buttons'] = [['去添加VIP客户经理', 'contactManager']]
  switch (state) {
    case 'open':
      if (!isMember) {
        const headline = ['队长正在招募您加入\n他的专属特权队伍，赶紧来吧']
        return { headline, hint: '加入队伍享受底价购买商品专属特权', buttons: [['立即加入', 'join']] }
      }
      return {
        headline: isHead
          ? ['还需要招募', missing, '名队员可享受超值优惠']
          : ['您已成为了队长的荣誉队员，\n帮助队长邀请更多队员吧！'],
        hint: '集齐队员即可享受底价购买商品专属特权',
        buttons: [['立即招募队员', 'invite']],
      }
    case 'full':
      return aboutToForm
    case 'formed':
      if (!isMember) {
        const headline = ['该队伍已集齐，队员已成功享受特价权益']
        return { headline, hint: '您也可以添加VIP客户经理享受特价权益', buttons: manager }
      }
      return {
        headline: ['队伍已集齐，宝贝正在加急配送中'],
        hint: '您可以在我的-我的订单中查看订单实时物流状态',
        buttons: [['查看订单详情', 'openOrder']],
      }
    case 'failed': {
      const headline = ['队员招募不足，队伍集齐失败']
      if (!isMember) return { headline, hint: '您可以添加VIP客户经理去开启队伍享受特价权益', buttons: manager }
      return {
        headline,
        hint: '已加入该队伍的订单退款将会在24小时之内退款到账',
        buttons: [['重新开启队伍', 'openList']],
      }
    }
  }
}
