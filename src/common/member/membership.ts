import { onScopeDispose, ref } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, ignoreFailure, toastFailure } from '@/common/server/request'
import { amountOf } from '@/common/values/sentValues'
import { requireLogin } from './loginRequest'
import { LogonWithoutPassword } from './LogonWithoutPassword'
import { verify } from './verify'

/** What a product or a campaign requires of a member. The gates are checked in this order. */
interface Requirements {
  /** Follows the shop's official account. */
  follow?: boolean
  /** Has added one of the shop's guides in enterprise WeChat, by the server's flag. */
  guide?: boolean
  /** The same by the number of guides, which order pages read. The two can disagree. */
  guideCount?: boolean
  /** Is in a chat group of enterprise WeChat. */
  chatGroup?: boolean
  /** With `chatGroup`: comma-separated ids of the groups that are all required. Without ids any group will do. */
  chatGroupIds?: string | null
}

const CHECK_FAILED = '查询状态失败,请稍后再试！'
/**
 * At a gate only these words mean "doesn't follow". That is stricter than `followsOfficialAccount`: code -2 also comes
 * with unrelated refusals, and a member who is stopped needs to read those.
 */
const NOT_FOLLOWING = /未关注|查询不到|client/

const chatGroupNotice = {
  title: '提示',
  message: '您还没有加入企微社群\n暂无领取资格哦',
  confirmText: '确认',
  cancelText: '',
}

async function followsAccount() {
  try {
    await verify.userIsSubscribe(true)
    return true
  } catch (error) {
    if (failedWith(error, 'refused') && NOT_FOLLOWING.test(error.message)) return false
    throw error
  }
}

function isInChatGroups(joined: { chat_id: string }[], ids: string) {
  const required = ids.split(',').filter(Boolean)
  return joined.length > 0 && required.every((id) => joined.some(({ chat_id }) => String(chat_id) === id))
}

/** The first requirement that the member doesn't meet. Rejects when the server can't tell. */
async function findUnmet({ follow, guide, guideCount, chatGroup, chatGroupIds }: Requirements) {
  if (follow && !(await followsAccount())) return 'follow'
  if (!guide && !guideCount && !chatGroup) return
  const member = await LogonWithoutPassword.hasQyGuide()
  if (guide && !member?.HAS_QY_GUIDE) return 'guide'
  if (guideCount && !(amountOf(member?.qy_guide_num) > 0)) return 'guide'
  if (chatGroup && !isInChatGroups(member?.qw_chat_group ?? [], chatGroupIds ?? '')) return 'chatGroup'
}

/**
 * Gates for products and campaigns that are only open to some members. When `passes` resolves to false, the shopper
 * has been shown why: the login page, a QR code to scan, a dialog or a toast.
 *
 *     const membership = useMembership()
 *     if (!(await membership.passes({ guide: item.isAddQywx === 'Y' }))) return
 *
 *     <MembershipPrompt :membership="membership" />
 */
export function useMembership() {
  /** The QR code that is shown. */
  const prompt = ref<'follow' | 'guide'>()
  let isClosed = false
  onScopeDispose(() => (isClosed = true), true)

  async function passes(requirements: Requirements) {
    const { follow, guide, guideCount, chatGroup } = requirements
    if (!follow && !guide && !guideCount && !chatGroup) return true
    if (!requireLogin()) return false
    try {
      const unmet = await findUnmet(requirements)
      if (isClosed) return false
      if (unmet === 'chatGroup') void showPrompt.confirm(chatGroupNotice)
      else prompt.value = unmet
      return !unmet
    } catch (error) {
      if (isClosed) ignoreFailure(error)
      else toastFailure(error, CHECK_FAILED)
      return false
    }
  }

  return { prompt, passes }
}

export type Membership = ReturnType<typeof useMembership>

/** The follow gate for a page with a pop-up of its own, which `askToFollow` opens. A failed check is only a toast. */
export function useFollowGate(askToFollow: () => unknown) {
  const { passes, prompt } = useMembership()

  return async () => {
    const follows = await passes({ follow: true })
    if (prompt.value) askToFollow()
    prompt.value = undefined
    return follows
  }
}
