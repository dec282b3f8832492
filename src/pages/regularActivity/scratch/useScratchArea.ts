/*
 * Wires the scratch page together. The draw and the friend's help write into one shared `box`, the
 * view shows it, and the member's answer comes back through `answerBox`, which clears the box and
 * runs the matching action. A tap on the draw button passes the login, then the first-time hint,
 * and only then reaches the draw. The prize lives in the card and is cleared along with the box.
 */
import { shallowRef } from 'vue'
import { couponGoodsPage, MY_COUPONS_PAGE } from '@/common/coupons/coupons'
import { followGuidePage, goodsListPage } from '@/common/links/pageAddresses'
import { openHome, schemeHandler } from '@/common/links/schemeHandler'
import { requireLogin } from '@/common/member/loginRequest'
import { useMembersOnly } from '@/common/page/membersOnly'
import { showPrompt } from '@/common/prompts/showPrompt'
import { getGlobalAPP } from '@/common/storage/globalData'
import { writeQuery, type Query } from '@/host'
import type { Box, BoxAnswer } from './popups'
import type { Prize } from './prize'
import { useFirstScratchHint } from './useFirstScratchHint'
import { useFriendHelp } from './useFriendHelp'
import { useScratchDraw } from './useScratchDraw'
import { useScratchShare, type ShareKind } from './useScratchShare'

const STANDING_ACTIVITY = '33444'
const { gotoPage } = schemeHandler

/** Where a prize can be spent. */
function pageToUse({ box, coupon, batchCode }: Prize) {
  // T72 is the coupon box; the other prizes lead to the general goods list.
  if (box !== 'T72') return goodsListPage({ searchVua: '', listType: 'search', searchType_var: '手动搜索' })
  // The batch is looked up separately and may be absent. The member's coupon list is then the
  // nearest place.
  return coupon ? couponGoodsPage({ ...coupon, batchCode }) : MY_COUPONS_PAGE
}

/** Ties the draw, a friend's help and sharing to the page's one pop-up. */
export function useScratchArea(query: Query) {
  // `||` rather than `??`, so an empty number in the link also falls back to the standing
  // activity.
  const luckdrawId = query.luckdrawId || STANDING_ACTIVITY
  const friend = { helpMid: query.helpMid ?? '', helpOpenId: query.helpOpenId ?? '' }
  Object.assign(getGlobalAPP().globalData, { luckdrawId, ...friend })

  const box = shallowRef<Box>()
  const card = useScratchDraw(luckdrawId, box)
  const { isHelping, help } = useFriendHelp(luckdrawId, friend, box)
  const hint = useFirstScratchHint(card.draw)
  const sharing = useScratchShare(luckdrawId)
  const isGuest = useMembersOnly(card.refresh)

  const openRules = () => gotoPage('/pages/regularActivity/scratchAreaRule')
  const openRecords = () => gotoPage(`/pages/regularActivity/scratchAreaRecord?${writeQuery({ luckdrawId })}`)

  function tapDraw() {
    if (requireLogin()) hint.drawAfterHint()
  }

  function share(kind: ShareKind) {
    // The prize stays set until its box is cleared, so this stops a member from sharing over a
    // half-scratched card.
    if (card.prize.value) showPrompt.LUMOshowToast('请先在刮奖区域完成刮奖操作')
    else if (requireLogin()) sharing.open(kind)
  }

  const actions: Record<BoxAnswer, (prize?: Prize) => unknown> = {
    home: openHome,
    // Turns a helper's page into the ordinary card. On the card itself the value is false already,
    // and closing the box is enough.
    card: () => (isHelping.value = false),
    // The prize is there because only the winning faces offer this answer.
    use: (prize) => gotoPage(pageToUse(prize!)),
    // Passes the prize check in `share`, because `answerBox` has cleared the prize by then.
    invite: () => share('help'),
    follow: () => gotoPage(followGuidePage()),
    records: openRecords,
  }

  // Box and prize go together: a prize left behind would keep blocking the share button.
  function clearBox() {
    box.value = undefined
    card.prize.value = undefined
  }

  function answerBox(answer: BoxAnswer) {
    // A second tap may land while the pop-up fades out.
    if (!box.value) return
    // Read before `clearBox` empties it, since the action "use" still needs it.
    const prize = card.prize.value
    // The request to follow stays open behind the guide page, so the member finds it again on
    // return.
    if (answer !== 'follow') clearBox()
    actions[answer](prize)
  }

  /** An activity that isn't running leaves nothing to do on the page. */
  const closeBox = () => (box.value?.type === 'T105' ? answerBox('home') : clearBox())

  return {
    box,
    card,
    hint,
    sharing,
    isGuest,
    isHelping,
    help,
    tapDraw,
    share,
    answerBox,
    closeBox,
    openRules,
    openRecords,
  }
}
