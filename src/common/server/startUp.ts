import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { request } from './request'

/**
 * Fetches the start-up configuration. It may arrive after a page is drawn, so read it inside a `computed` or a
 * template: `localStore.getLumo_appStartDataCache()`, `localStore.getOriginPriceShow()`.
 */
export async function fetchStartUp() {
  const reply = await request.LumoRequest('RODUvo/yx/index.php/api/system/appStart', {}, { method: 'GET' })
  const { globalData } = getGlobalAPP()
  globalData.appStartData = reply
  globalData.app_audit = reply.app_ios_version_conf?.to_android_audit_version !== '2.1.6'
  localStore.setStorageSync('appStartDataCache', reply)
  if (reply.originPriceShow !== undefined) localStore.setStorageSync('originPriceShow', reply.originPriceShow)
  return reply
}
