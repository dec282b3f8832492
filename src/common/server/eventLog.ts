import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore, serverNow } from '@/common/storage/localStore'
import { platform } from '@/platform'
import { RequestError } from './failure'
import { getCurPageInfo } from './pageTrail'
import { requesters, signedFields } from './requesters'
import { clientId } from './formPost'
import { postForm } from './transport'

export type EventFields = Record<string, unknown>

/** Fields that every event carries, so that the shop can tell who saw what from where. */
function contextFields(): EventFields {
  const { openUnique, launchChannel, showversion } = getGlobalAPP().globalData
  const device = platform.device.info()
  return {
    userId: localStore.getMemberID(),
    orderCount: localStore.get_orderCount(),
    buyLevel: localStore.getbuyLevel(),
    terminalType: localStore.getTerminalType(),
    platform: device.platform,
    system: device.system,
    model: device.model,
    screen: device.screenWidth,
    version: showversion,
    clientId: clientId(),
    openUnique,
    launchChannel,
    ...getCurPageInfo(),
    time: Date.now(),
    serverTime: serverNow(),
  }
}

/** Reports an event. Never rejects, and never reports its own failure. */
export async function logEvent(actionName: string, fields: EventFields = {}) {
  const jsonStr = JSON.stringify({ ...contextFields(), ...fields, actionName })
  const { shop } = requesters
  try {
    await postForm(shop.base() + 'ES/userinfo/insert', signedFields(shop, { jsonStr }, false), shop.timeout)
  } catch {
    // A failed report of a failure would be reported again, without end.
  }
}

/**
 * `number` and `idCard` are ID numbers, and a `text` pasted into the address form may contain one: the event log can be
 * searched from any phone.
 */
const SECRET = /token$|^verifyCode$|password|^(number|idCard|text)$/i

export function logFailedCall(reqUrl: string, fields: object, message: string, errType?: string) {
  const shown = Object.entries(fields).map(([name, value]) => [name, SECRET.test(name) ? '' : value])
  void logEvent('requestError', {
    reqUrl,
    reqDic: JSON.stringify(Object.fromEntries(shown)),
    message,
    ...(errType && { errType }),
  })
}

/** Settles like `pending`, and logs it if it is a call that failed. */
export const logIfFailed = <Reply>(reqUrl: string, fields: object, pending: Promise<Reply>) =>
  pending.catch((error) => {
    if (error instanceof RequestError) logFailedCall(reqUrl, fields, error.message)
    throw error
  })
