import { getGlobalAPP } from '@/common/storage/globalData'
import { settings } from '@settings'
import { clientId, randomText } from './formPost'

/** Sets what events and orders report about this visit: at the start and at each return to the foreground. */
export function startForegroundVisit() {
  const { globalData } = getGlobalAPP()
  globalData.launchChannel = settings.terminalType === 'IOS' ? 'IOS' : 'Android'
  globalData.openUnique = randomText(32)
  clientId()
}
