/*
 * Turns the coupons of a configured page into rows that are open, claimed or refused, and moves
 * them between these states as claims are answered. `usePack` supplies the page, the request
 * fields and the shared `tip` and `isClaimed`; a pack of one coupon has no rows and goes through
 * its `claimWhole`. For a list, `open` shows the rows and `claim` sends one or all of them, with a
 * single request under way at a time.
 */
import { computed, reactive, ref, watch } from 'vue'
import { findGranted } from '@/common/coupons/claimCoupon'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, ignoreFailure, refusedWith, request, toastFailure } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { amountOf } from '@/common/values/sentValues'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { legacyPeriod, type CouponFace } from '@/components/coupons/coupon-card/couponFace'
import type { CouponPackPage, PackCoupon } from './packPage'
import { NO_COUPONS_TEXT, type Pack } from './usePack'

/** The one pack for which the server decides who may claim it. */
const RESTRICTED_PACK = '23015'
/**
 * Rows refused with this code leave `openRows` and aren't sent again with the whole list. After
 * other failures they stay open.
 */
const REFUSED_FOR_GOOD = -6

interface PackRow {
  batchCode: string
  face: CouponFace
  state: 'open' | 'claimed' | 'refused'
  problem: string
}

function toRow({ couponNo, name, desc, useRules, unitMaxMoney }: PackCoupon, period = ''): PackRow {
  const face = {
    title: name,
    rule: desc ?? '',
    dates: [period],
    amount: amountOf(unitMaxMoney),
    condition: useRules ?? '',
  }
  // `computed` doesn't make its result deeply reactive. Without `reactive` here, a change of
  // `state` would update neither `openRows` nor the page.
  return reactive({ batchCode: String(couponNo), face, state: 'open', problem: '' })
}

/**
 * A page that has both `coupon_info` and `coupon_new_infos` counts as a list.
 */
const isOfOne = (page: CouponPackPage | undefined) => !!page?.coupon_info && !page.coupon_new_infos

function rowsOf(page: CouponPackPage | undefined) {
  if (isOfOne(page)) return []
  return [
    ...listOf(page?.coupon_new_infos).map((coupon) => toRow(coupon, coupon.date)),
    ...listOf(page?.coupon_infos).map((coupon) => toRow(coupon, legacyPeriod(coupon.start, coupon.end))),
  ]
}

function refuse(row: PackRow, problem: string) {
  row.state = 'refused'
  row.problem = problem
}

/** The list behind a pack's button. Its coupons are claimed one by one or, where the pack allows it, all at once. */
export function usePackList(pack: Pack) {
  const isOpen = ref(false)
  // The rows hold the claim states themselves, so a newly loaded page starts again with open rows.
  const rows = computed(() => rowsOf(pack.page.value))
  const openRows = computed(() => rows.value.filter(({ state }) => state === 'open'))
  const allowsAll = computed(() => String(pack.page.value?.coupon_type) === '2')
  const isSingle = computed(() => isOfOne(pack.page.value))

  // A reload replaces the rows, so the list closes. The toast is only for a list pack in its open
  // phase; a pack of one has no rows by design.
  watch(pack.loading.data, (loaded) => {
    isOpen.value = false
    if (loaded?.phase === 'open' && !isSingle.value && !rows.value.length) showPrompt.LUMOshowToast(NO_COUPONS_TEXT)
  })

  async function isQualified() {
    const { mobileNumber } = pack.fields()
    const reply = await request.LumoRequest_add_php(
      'RODUvo/yx/api/page/qualification',
      { mobileNumber },
      { login: true },
    )
    // A missing `data`, `false` and 0 all mean that the member isn't qualified.
    return !!reply.data?.isStatus
  }

  /** The pack's button. */
  const open = oneAttempt(async ({ whileOpen }) => {
    if (isSingle.value) return pack.claimWhole()
    if (!rows.value.length) return showPrompt.LUMOshowToast(NO_COUPONS_TEXT)
    pack.tip.value = ''
    // Other packs open their list without asking the server.
    if (pack.pageId !== RESTRICTED_PACK) return (isOpen.value = true)
    try {
      if (await whileOpen(isQualified())) isOpen.value = true
      else showPrompt.LUMOshowToast('您暂无领取资格！')
    } catch (error) {
      await whileOpen()
      pack.tip.value = failureText(error)
    }
  })

  /** Marks what a claim without an answer has granted, and resolves to whether that was all. */
  async function findOutcome(asked: PackRow[]) {
    // A failed lookup counts as nothing granted, so the rows stay open and the caller reports the
    // failure.
    const granted = (await findGranted(asked.map(({ batchCode }) => batchCode)).catch(ignoreFailure)) ?? []
    for (const row of asked) if (granted.includes(row.batchCode)) row.state = 'claimed'
    // With three rows asked for and one granted, 1 === 3 is false: that row is marked and the
    // failure is still shown.
    return granted.length === asked.length
  }

  const send = oneAttempt(async (_, only?: PackRow) => {
    // Rows that are already claimed stay so, although the server refuses them when all are claimed.
    const asked = only ? [only] : openRows.value
    try {
      const fields = { ...pack.fields(), couponId: only?.batchCode }
      const { data } = await request.LumoRequest_add_php('RODUvo/yx/api/page/takeCoupon2', fields, { login: true })
      for (const row of asked) {
        // In a claim of one row, whatever entry comes back is taken to be about that row, whatever
        // its code. For the whole list the codes are compared as texts.
        const isAboutRow = ({ batchCode }: { batchCode: string }) => !!only || String(batchCode) === row.batchCode
        const refusal = listOf(data?.fail).find(isAboutRow)
        // A refusal wins over a grant, and a row named in neither list stays open.
        if (refusal) refuse(row, refusal.message)
        else if (listOf(data?.succeed).some(isAboutRow)) row.state = 'claimed'
      }
    } catch (error) {
      // Without an answer the claim may still have worked, so the failure is shown only if not
      // everything turns out to be granted.
      if (refusedWith(error, REFUSED_FOR_GOOD)) {
        toastFailure(error)
        for (const row of asked) refuse(row, error.message)
      } else if (!failedWith(error, 'no answer') || !(await findOutcome(asked))) toastFailure(error)
    }
    // Once true it stays true, even if a later claim is refused.
    pack.isClaimed.value ||= asked.some(({ state }) => state === 'claimed')
  })

  /** Claims one row, or all. Where all can be claimed at once, it leads on once there is nothing more to send. */
  async function claim(only?: PackRow) {
    // Where all can be claimed at once, a tap during a running claim leads on as well; elsewhere
    // it only gets a toast.
    if (allowsAll.value && (send.isRunning || !openRows.value.length)) pack.backToVenue()
    else if (send.isRunning) showPrompt.LUMOshowToast('正在领取，请稍后')
    else await send(only)
  }

  return { isOpen, rows, allowsAll, isFinished: computed(() => !openRows.value.length), open, claim }
}

export type PackList = ReturnType<typeof usePackList>
