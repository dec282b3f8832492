import { schemeHandler } from '@/common/links/schemeHandler'
import { ownMobile } from '@/common/member/encryptionAndDecrypt'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, ignoreFailure, request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import type { CodeRecord } from './calls'

export const PAGE_SIZE = 30

export const isRedeemed = ({ status }: Pick<CodeRecord, 'status'>) => String(status) !== '0'

/** The customer's number is not in the page's address, which would stay in the browser's history. */
export function openCodeOf(phone: string) {
  localStore.setStorageSync('codeOwner', phone)
  schemeHandler.gotoPage('/pages/packageMemberEvents/pages/memberAwardResultPage')
}

export const openRecords = () => schemeHandler.gotoPage('/pages/packageMemberEvents/pages/memberAwardListPage')

export const showNotice = (message: string, confirmText = '好的') =>
  showPrompt.confirm({ message, confirmText, cancelText: '' })

class OwnNumberError extends RequestError {}

/** The employee's own number in plain digits, by which the service recognises store staff. */
export async function ownNumber() {
  try {
    return await ownMobile()
  } catch (error) {
    if (failedWith(error, 'no session')) throw error
    ignoreFailure(error)
    throw new OwnNumberError('手机解密异常，请重新尝试！')
  }
}

/** For a failed action. */
export const showFailure = (error: unknown) =>
  error instanceof OwnNumberError ? showPrompt.LUMOshowToast(error.message) : showNotice(failureText(error))

/**
 * For a page's main load. A refusal is final (the member is no employee, or there is no such code): a dialog says so and
 * leads back. Other failures are left to the failure box, which offers to try again.
 */
export function leaveIfRefused(error: unknown, isOnTop: () => boolean): never {
  if (failedWith(error, 'refused') && !(error instanceof OwnNumberError) && isOnTop()) {
    error.wasShown = true
    void showNotice(failureText(error)).then((isConfirmed) => isConfirmed && schemeHandler.navigateBack())
  }
  throw error
}

export async function findRecords(kind: 'made' | 'redeemed', page = 1, rows = PAGE_SIZE) {
  const { data } = await request.LumoRequest_LUMOGAPI_php(
    'LUMOGAPI/api/MemberActivitie/getActivitieRecordList',
    { storesUserPhone: await ownNumber(), type: kind === 'made' ? '1' : '0', page, rows },
    { login: true },
  )
  return { rows: listOf(data?.data), total: Number(data?.totalCount ?? 0) }
}
