import { computed, reactive, ref, shallowRef } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { openOlderCouponChooser, useCouponChooser } from '@/common/coupons/couponChoosers'
import { findAddresses, withIdNo } from '@/common/delivery/deliveryAddress'
import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryRecords'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { phpRechrageAPI } from '@/common/wallet/phpRechrageAPI'
import { EventChannel, host } from '@/host'
import { systemStore } from '@/store/system'
import type { CalculateResult } from './amounts'
import { chosenCoupons, chosenDelivery, firstChoices, keptChoices, usesBalance, type OrderChoices } from './choices'
import type { Order } from './gates'
import type { OrderRecord } from './record'
import { useIdentity } from './useIdentity'
import { useRegionalStock } from './useRegionalStock'

interface Options<Record extends OrderRecord, Amounts> {
  /** Asks the server to confirm the order. */
  confirm: () => Promise<Record>
  /** Everything that the order costs, from the record and the choices alone. */
  amountsOf: (record: Record, choices: OrderChoices, balanceRechargeCount: number) => Amounts
  /** Whether another page may have changed what the server confirms. */
  reloadsOnShow?: () => boolean
}

const NO_RECORD: OrderRecord = {
  codes: '',
  addresses: [],
  delivery: 'home',
  allowsSpot: false,
  needsCertificate: false,
  needsIdNumber: false,
  needsRealName: false,
  regionalLines: [],
  olderCoupons: [],
  goodsCoupons: [],
  memberCoupons: [],
  balance: 0,
  takesBalance: false,
  takesCashBack: false,
}

/**
 * What all order pages have in common: the confirmed record, the shopper's choices, the amounts that follow from both,
 * and whether customs and stock let the order pass. A page adds its screen, its gates and its creation:
 *
 *     const order = useOrder({ confirm, amountsOf })
 *     onShow(order.show)
 *     const submit = useCreation({ current: order.current, gates, create })
 */
export function useOrder<Record extends OrderRecord, Amounts extends Partial<CalculateResult>>({
  confirm,
  amountsOf,
  reloadsOnShow = () => false,
}: Options<Record, Amounts>) {
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const problem = ref('')
  /** Loading again helps; a refusal has to be mended elsewhere. */
  const isUnreachable = ref(false)
  const record = shallowRef<Record>()
  const choices = reactive(firstChoices(NO_RECORD))
  const { state: wallet } = systemStore
  const ask = newestOnly()

  const amounts = computed(() => record.value && amountsOf(record.value, choices, wallet.balanceRechargeCount))
  const delivery = computed(() => chosenDelivery(record.value ?? NO_RECORD, choices))
  const isBalanceUsed = computed(() => usesBalance(record.value ?? NO_RECORD, choices, wallet.balanceRechargeCount))

  const identity = useIdentity(record, choices, openAddressBook)
  const regional = useRegionalStock(record, choices)

  const check = () => Promise.all([identity.checkConsignee(), identity.checkBuyer(), regional.checkStock()])

  async function load() {
    const isCurrent = ask()
    if (!record.value) status.value = 'loading'
    try {
      const confirmed = await confirm()
      if (!isCurrent()) return
      const isFirst = !record.value
      record.value = confirmed
      Object.assign(choices, isFirst ? firstChoices(confirmed) : keptChoices(confirmed, choices))
      status.value = 'ready'
    } catch (error) {
      problem.value = failureText(error)
      if (!isCurrent()) return
      isUnreachable.value = (error as RequestError).isNetworkFailure
      status.value = 'failed'
      return
    }
    await check()
  }

  let isBackFromAddresses = false

  function openAddressBook() {
    identity.isFormOpen.value = false
    const channel = new EventChannel()
    channel.on('acceptDataFromOpenedPage', ({ address }: { address: RecvAddress }) => {
      choices.address = withIdNo(address)
    })
    const id = choices.address?.recvAddressId
    void host.push(`/pages/address/addressList?source=1${id ? `&id=${encodeURIComponent(id)}` : ''}`, { channel })
    isBackFromAddresses = true
  }

  /** The chosen address may have been changed or deleted in the book. */
  async function refreshAddress() {
    isBackFromAddresses = false
    const { address } = choices
    if (!address) return
    try {
      const found = (await findAddresses()).find(({ recvAddressId }) => recvAddressId === address.recvAddressId)
      if (choices.address === address) choices.address = found ?? null
    } catch (error) {
      // It stays as it was chosen; the server judges it with the order.
      failureText(error)
    }
  }

  let points: readonly SelfTakePoint[] = []

  async function openPoints() {
    const { codes } = record.value!
    if (!points.length) points = record.value!.points ?? (await findPoints(codes))
    if (!points.length) return void showPrompt.LUMOshowToast('自提点获取失败')
    const channel = new EventChannel()
    channel.hand('acceptDataFromOpenerPage', { list: points, codes })
    channel.on('acceptDataFromOpenedPage', ({ address }: { address: SelfTakePoint }) => {
      choices.point = address
    })
    const id = choices.point?.selfTakeNo
    void host.push(`/pages/address/ztAddressList${id ? `?id=${encodeURIComponent(id)}` : ''}`, { channel })
  }

  const chooseCoupons = useCouponChooser((answer) => {
    choices.goodsCoupon = answer?.goods_coupons ?? ''
    choices.memberCoupon = answer?.member_coupons ?? ''
  })

  function openCoupons() {
    const { goodsCoupons = [], memberCoupons = [] } = record.value ?? {}
    const { goods, member } = chosenCoupons(record.value ?? NO_RECORD, choices)
    chooseCoupons(
      { couponsOrderItem: [...goodsCoupons], couponsOrderMember: [...memberCoupons] },
      {
        ...(goods && { goods_coupons: goods.couponsNo }),
        ...(member && { member_coupons: member.couponsNo }),
      },
    )
  }

  const openOlderCoupons = () =>
    openOlderCouponChooser([...(record.value?.olderCoupons ?? [])], choices.olderCoupon, (couponNo) => {
      choices.olderCoupon = couponNo
    })

  async function toggleBalance() {
    choices.usesBalance = !isBalanceUsed.value
    if (!choices.usesBalance || amounts.value?.isGtMiniMumBalance !== false || wallet.balanceRechargeCount > 0) return
    choices.usesBalance = false
    await showPrompt.confirm({ message: '您还未使用实体卡充值过，该商品不可使用余额抵扣', cancelText: '' })
  }

  /** For each show of the page with a session. */
  async function show() {
    phpRechrageAPI.queryBalance(1, localStore.getMobileNumber()).catch(failureText)
    if (!record.value || reloadsOnShow()) return load()
    if (isBackFromAddresses) {
      await refreshAddress()
      return check()
    }
    // What was missing may have been mended on another page.
    if (identity.certificate.value !== 'fine') void identity.checkConsignee()
    if (identity.realName.value !== 'fine') void identity.checkBuyer()
  }

  function current(): Order<Record, Amounts> | undefined {
    if (!record.value || !amounts.value) return
    return {
      record: record.value,
      choices: { ...choices },
      delivery: delivery.value,
      amounts: amounts.value,
      identity,
    }
  }

  return {
    status,
    problem,
    isUnreachable,
    record,
    choices,
    amounts,
    delivery,
    isBalanceUsed,
    identity,
    regional,
    load,
    show,
    openAddressBook,
    openPoints,
    openCoupons,
    openOlderCoupons,
    toggleBalance,
    current,
  }
}

/** None when the server names none, or cannot be asked. */
async function findPoints(singleCodes: string): Promise<SelfTakePoint[]> {
  const path = 'ORDERTK/order/v1/getSelfTakeInfo'
  try {
    const { object } = await request.LumoRequest(path, { singleCodes }, { login: true, loading: true })
    return JSON.parse(object)
  } catch (error) {
    if (!(error instanceof SyntaxError)) failureText(error)
    return []
  }
}
