import { shallowReactive } from 'vue'
import { localStore } from '@/common/storage/localStore'
import type { SubscriptionSettings } from '@/platform'

/** Reactive app-wide state about the phone and the member's wallet. */
const state = shallowReactive({
  /** 1 when a shopping card was ever topped up: checkout then offers the balance. */
  balanceRechargeCount: 0,
  /** The last fetched subscription message settings. */
  wxSettingInfo: null as SubscriptionSettings | null,
  /** True only inside WeChat's own browser. */
  h5WxEnv: localStore.getStorageSync('QM-H5EnvKey') === true,
  /** The phone's push client id. */
  pushCID: String(localStore.getStorageSync('pushCID')),
})

export const systemStore = {
  state: state as Readonly<typeof state>,
  updateBalanceRechargeCount: (count: number) => void (state.balanceRechargeCount = count),
  updateWxSettingInfo: (settings: SubscriptionSettings | null) => void (state.wxSettingInfo = settings),
  updateWXH5Env(isWeChat: boolean) {
    state.h5WxEnv = isWeChat
    localStore.setStorageSync('QM-H5EnvKey', isWeChat)
  },
  updatePushCID(id: string) {
    state.pushCID = id
    localStore.setStorageSync('pushCID', id)
  },
}
