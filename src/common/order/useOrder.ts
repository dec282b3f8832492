import { computed, reactive, ref, shallowRef, watchSyncEffect, type Ref } from 'vue'
import { openLegacyCouponChooser, useCouponChooser } from '@/common/coupons/couponChoosers'
import { useMembership, type Membership } from '@/common/member/membership'
import { onLateSave } from '@/common/page/lateSave'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, ignoreFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { newestOnly } from '@/common/waiting/newestOnly'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { phpRechrageAPI } from '@/common/wallet/phpRechrageAPI'
import { systemStore } from '@/store/system'
import {
  chosenCoupons,
  chosenDelivery,
  firstChoices,
  isListed,
  keptChoices,
  usesBalance,
  type OrderChoices,
} from './choices'
import { onOrderGiftClaimed } from './orderGift'
import { blankRecord, type Delivery, type OrderAmounts, type OrderRecord } from './record'
import { useDestination } from './useDestination'
import { useIdentity, type Identity } from './useIdentity'
import { useRegionalStock } from './useRegionalStock'
import { useVisit, type GuestRule } from './useVisit'
import { useWalletVisit } from './walletVisit'

interface Options<Confirmed, Amounts> {
  /** Requests the confirmation and maps it to a record. */
  confirm: () => Promise<Confirmed>
  /** Everything that the order costs, from the record and the choices alone. */
  amountsOf: (record: Confirmed, choices: OrderChoices, balanceRechargeCount: number) => Amounts
  /** Where the page starts with other choices than `firstChoices`. */
  defaults?: (record: Confirmed) => Partial<OrderChoices>
  guests?: GuestRule
  /** The amounts don't depend on whether the member ever topped up a card, so nothing asks for it. */
  ignoresTopUps?: boolean
  /** See `useIdentity`. */
  takesAddressAsIs?: boolean
  /** See `useRegionalStock`. */
  hidesStockReason?: boolean
  /** Whether another page may have changed what the server confirms. A visit to the wallet always reloads. */
  reloadsOnShow?: () => boolean
  /** The page's own side requests, at each show with a session. */
  onShow?: () => unknown
}

/** An order as it stood on the screen when the shopper tapped: what the gates check is what is sent. */
export interface Order<Confirmed extends OrderRecord = OrderRecord, Amounts extends OrderAmounts = OrderAmounts> {
  record: Confirmed
  choices: OrderChoices
  delivery: Delivery
  amounts: Amounts
  identity: Identity
  regional: ReturnType<typeof useRegionalStock>
  openAddressBook: () => void
  openPoints: () => unknown
  membership: Membership
  /** Opens the pop-up that leads to the mini program. */
  isMiniProgramOffered: Ref<boolean>
}

export type OrderPage<
  Confirmed extends OrderRecord = OrderRecord,
  Amounts extends OrderAmounts = OrderAmounts,
> = ReturnType<typeof useOrder<Confirmed, Amounts>>

/**
 * What all order pages have in common: the confirmed record, the shopper's choices, the amounts that follow from both,
 * and whether customs and stock let the order pass. It loads when the page shows.
 * docs/calls-and-orders.md has a whole page.
 */
export function useOrder<Confirmed extends OrderRecord, Amounts extends OrderAmounts>(
  options: Options<Confirmed, Amounts>,
) {
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const problem = ref('')
  /** The server refused the confirmation, so a reload is unlikely to help. */
  const isRefused = ref(false)
  const record = shallowRef<Confirmed>()
  const choices = reactive(firstChoices(blankRecord))
  const membership = useMembership()
  const isMiniProgramOffered = ref(false)
  /** From the tap on the submit button until its attempt ended; `useCreation` sets it. */
  const isFrozen = ref(false)
  const ask = newestOnly()
  const { isClosed, isOnTop } = usePagePresence()

  // The count turns the balance on by default. It may arrive after the tap, so it is frozen with the choices.
  const rechargeCount = ref(0)
  watchSyncEffect(() => {
    if (!isFrozen.value) rechargeCount.value = systemStore.state.balanceRechargeCount
  })

  /** Resolves to whether the count is known. */
  const findRechargeCount = () =>
    phpRechrageAPI.queryBalance(1, localStore.getMobileNumber()).then(() => true, ignoreFailure)
  let countSearch: Promise<boolean | undefined> | undefined

  const known = computed(() => record.value ?? blankRecord)
  const amounts = computed(() => record.value && options.amountsOf(record.value, choices, rechargeCount.value))
  const delivery = computed(() => chosenDelivery(known.value, choices))
  const isBalanceUsed = computed(() => usesBalance(known.value, choices, rechargeCount.value))

  const destination = useDestination(known, choices)
  const identity = useIdentity(record, choices, openAddressBook, options.takesAddressAsIs)
  const regional = useRegionalStock(known, choices, options.hidesStockReason)
  /** The record or the address is being reloaded; submitting is blocked meanwhile. */
  const isUpdating = computed(() => status.value === 'loading' || destination.isRefreshing.value)

  function openAddressBook() {
    identity.isFormOpen.value = false
    destination.openAddressBook()
  }

  function accept(confirmed: Confirmed) {
    const address = record.value ? undefined : destination.addressBeforeReload(confirmed)
    const next = record.value
      ? keptChoices(confirmed, choices)
      : { ...firstChoices(confirmed), ...options.defaults?.(confirmed) }
    // A record that cannot be priced fails here, and not during rendering.
    options.amountsOf(confirmed, next, rechargeCount.value)
    record.value = confirmed
    Object.assign(choices, next)
    // After the defaults, which may be an on-spot pick-up by the default address's consignee.
    if (address) Object.assign(choices, { address, isOnSpot: false })
    status.value = 'ready'
  }

  function fail(error: unknown) {
    problem.value = failureText(error, '访问异常,请重新加载')
    isRefused.value = failedWith(error, 'refused')
    status.value = 'failed'
    // The notice is at the top of the page, which may be scrolled out of sight.
    if (record.value) showPrompt.LUMOshowToast(problem.value)
  }

  async function check() {
    if (isClosed()) return
    await Promise.all([
      identity.checkConsignee(),
      identity.checkBuyer(),
      regional.checkStock(),
      destination.preloadPoints(),
    ])
  }

  /** Resolves to whether the address and the checks have to follow. */
  async function confirm() {
    const isCurrent = ask()
    status.value = 'loading'
    try {
      const confirmed = await options.confirm()
      if (!isCurrent()) return false
      accept(confirmed)
      destination.isInDoubt.value = !!choices.address && !isListed(confirmed, choices.address)
      return true
    } catch (error) {
      if (!isCurrent()) {
        ignoreFailure(error)
        return false
      }
      fail(error)
      return destination.isInDoubt.value
    }
  }

  async function checkAnew() {
    if (destination.isInDoubt.value) await destination.refreshAddress()
    await check()
  }

  async function load() {
    if (await confirm()) await checkAnew()
  }

  /** The same, but resolves once the order is there: whoever waits for it is not held up by a slow check. */
  async function reload() {
    if (await confirm()) void checkAnew()
  }

  let firstLoad: Promise<void> | undefined

  /**
   * A page is shown again when the shopper returns to the app or after a silent login. During the first load that only
   * repeats a request that failed: a lost connection or an ended session may have been the reason.
   */
  async function open() {
    const wasUnderWay = firstLoad !== undefined
    firstLoad ??= load().finally(() => (firstLoad = undefined))
    await firstLoad
    if (wasUnderWay && !record.value) await open()
  }

  const wasInWallet = useWalletVisit()
  onOrderGiftClaimed(load)

  async function show() {
    // The app came back to the foreground while the order is being placed.
    if (isFrozen.value) return
    void options.onShow?.()
    if (!options.ignoresTopUps) countSearch = findRechargeCount()
    if (!record.value) return open()
    if (wasInWallet() || options.reloadsOnShow?.()) return load()
    if (destination.isInDoubt.value) return checkAnew()
    // What was missing may have been supplied on another page.
    if (identity.certificate.value !== 'fine') void identity.checkConsignee()
    if (identity.realName.value !== 'fine') void identity.checkBuyer()
    if (regional.stock.value !== 'fine') void regional.checkStock()
  }
  const isGuest = useVisit(show, options.guests)

  onLateSave(() => {
    // The address book was read too early.
    destination.isInDoubt.value = true
    if (isOnTop()) void show()
  })

  const chooseCoupons = useCouponChooser((answer) => {
    choices.goodsCoupon = answer?.goods_coupons ?? ''
    choices.memberCoupon = answer?.member_coupons ?? ''
  })

  function openCoupons() {
    const { goodsCoupons, memberCoupons } = known.value
    const { goods, member } = chosenCoupons(known.value, choices)
    chooseCoupons(
      { couponsOrderItem: [...goodsCoupons], couponsOrderMember: [...memberCoupons] },
      {
        ...(goods && { goods_coupons: goods.couponsNo }),
        ...(member && { member_coupons: member.couponsNo }),
      },
    )
  }

  const openLegacyCoupons = () =>
    openLegacyCouponChooser([...known.value.legacyCoupons], choices.legacyCoupon, (couponNo) => {
      choices.legacyCoupon = couponNo
    })

  async function toggleBalance() {
    choices.usesBalance = !isBalanceUsed.value
    const needsTopUp = () =>
      choices.usesBalance && amounts.value?.isGtMiniMumBalance === false && systemStore.state.balanceRechargeCount <= 0
    // Until the server has answered, nothing is known against the member.
    if (!needsTopUp() || !((await countSearch) || (await findRechargeCount())) || !needsTopUp()) return
    choices.usesBalance = false
    await showPrompt.confirm({ message: '您还未使用实体卡充值过，该商品不可使用余额抵扣', cancelText: '' })
  }

  /** The order as the screen shows it; nothing while it is being fetched. */
  function current(): Order<Confirmed, Amounts> | undefined {
    if (!record.value || !amounts.value || isUpdating.value) return
    const shown = { record: record.value, choices: { ...choices }, delivery: delivery.value, amounts: amounts.value }
    const { openPoints } = destination
    return { ...shown, identity, regional, openAddressBook, openPoints, membership, isMiniProgramOffered }
  }

  return {
    status,
    problem,
    isRefused,
    isGuest,
    isUpdating,
    isFrozen,
    record,
    choices,
    amounts,
    delivery,
    isBalanceUsed,
    identity,
    regional,
    membership,
    isMiniProgramOffered,
    load,
    reload,
    show,
    openAddressBook,
    findPoints: destination.findPoints,
    openPoints: destination.openPoints,
    openCoupons,
    openLegacyCoupons,
    toggleBalance,
    current,
  }
}
