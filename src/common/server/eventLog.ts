import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore, serverNow } from '@/common/storage/localStore'
import { platform } from '@/platform'
import { ignoreFailure, RequestError } from './failure'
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

/**
 * Reports an event. Its fields are built in here, so that a bug in them is reported like any other but never stops what
 * the shopper does. Without fields nothing is sent. Never rejects.
 */
export async function logEvent(actionName: string, describe: () => EventFields | undefined = () => ({})) {
  const { shop } = requesters
  try {
    const fields = describe()
    if (!fields) return
    const jsonStr = JSON.stringify({ ...contextFields(), ...fields, actionName })
    await postForm(shop.base() + 'ES/userinfo/insert', signedFields(shop, { jsonStr }, false), shop.timeout)
  } catch (error) {
    // Not logged: a failed report of a failure would be reported again, without end.
    ignoreFailure(error)
  }
}

/**
 * The fields whose values are logged when a call fails. Anybody can search the event log, so a name belongs here only if
 * no call sends under it who or where a shopper is, what they wrote, or what somebody else could use or redeem.
 */
const LOGGED = [
  'singleCode singleCodes productCode skuId groupItemSkuId itemId warehouseId qty qtys',
  'orderNo orderId payType country paymentFee payableFee logisticsFee balanceValue cashBackFeeUser',
  'old_totlePrice new_totlePrice alias topicCode configId groupId batchCode contentId type',
  'page pageNo pageNum pageIndex pageSize currentPage',
].flatMap((names) => names.split(' '))

/** The fields of a "requestError" event. */
export const failedCall = (reqUrl: string, fields: object, message: string) => ({
  reqUrl,
  reqDic: JSON.stringify(
    Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, LOGGED.includes(name) ? value : ''])),
  ),
  message,
})

export const logFailedCall = (reqUrl: string, fields: object, message: string, more?: EventFields) =>
  void logEvent('requestError', () => ({ ...failedCall(reqUrl, fields, message), ...more }))

/** Settles like `pending`, and logs it if it is a call that failed. */
export const logIfFailed = <Reply>(reqUrl: string, fields: object, pending: Promise<Reply>) =>
  pending.catch((error) => {
    if (error instanceof RequestError) {
      logFailedCall(reqUrl, fields, error.message, { returnCode: error.returnCode })
    }
    throw error
  })
