import { request } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { onShopClock } from '@/common/values/dates'
import { listOf } from '@/common/values/listOf'
import { pictureAt } from '@/common/values/pictureSize'
import type { RuleConfig } from './calls'

export type WelfareType = 'coupon' | 'fudou' | 'cash'

/** A push rule, ready for the page. Texts that it doesn't configure are empty. */
export interface Rule {
  id: string
  isPreview: boolean
  /** Why its welfare cannot be claimed now. */
  readonly closedText: string
  dateStr: string
  color: string
  banner: string
  welfare: Partial<Record<WelfareType, string>>
  goodsCodes: string
}

const dayText = (seconds: number) => onShopClock(seconds * 1000).format('M月D日')

function closedText({ startTime, endTime }: RuleConfig) {
  if (endTime && endTime * 1000 < serverNow()) return '已结束啦！'
  return startTime && startTime * 1000 > serverNow() ? '还未开始哦！' : ''
}

function readRule(config: RuleConfig, isPreview: boolean): Rule {
  const { startTime, endTime } = config
  return {
    id: String(config.pushRuleId ?? ''),
    isPreview,
    get closedText() {
      return isPreview ? '' : closedText(config)
    },
    dateStr: (startTime ? dayText(startTime) : '') + (endTime ? ` - ${dayText(endTime)}` : ''),
    color: config.bgColor ?? '',
    banner: pictureAt(config.banner),
    // A later entry replaces an earlier one of its type.
    welfare: Object.fromEntries(
      listOf(config.welfareList).map(({ welfareType, welfareValue }) => [welfareType, String(welfareValue ?? '')]),
    ),
    goodsCodes: config.cirCodes ?? '',
  }
}

/** The rule to preview, or without an id the member's own. A member without one gets a rule that offers nothing. */
export async function findRuleConfig(previewId: string) {
  const fields = previewId ? { id: previewId } : { memberId: localStore.getMemberID() }
  const { object } = await request.LumoRequest('PRODUCTTK/push/msg/v1/findRuleConfig', fields, { onlyCodeZero: true })
  return readRule(object ?? {}, !!previewId)
}
