import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, RequestError } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'

/** Why a load has nothing to show. Each has its own button: try again, log in, go back. */
export type FailedStatus = 'failed' | 'guest' | 'missing'
export type LoadStatus = 'loading' | 'ready' | FailedStatus

export interface Failure {
  status: FailedStatus
  /** The text for the shopper. */
  problem: string
}

export const GUEST_TEXT = '您还未登录，请先登录！'

/** Thrown by a load when trying again cannot help: the link lacks its id, or the record doesn't exist. */
export class NotFoundError extends RequestError {}

/** Some services refuse a call without a valid session with an ordinary code, and only their message says why. */
const needsLogin = (error: unknown) =>
  failedWith(error, 'no session') || (failedWith(error, 'refused') && error.message.includes('请登录'))

/** The properties of the `FailureBox` for a caught error. */
export function describeFailure(error: unknown, fallbackText?: string): Failure {
  if (needsLogin(error)) return { status: 'guest', problem: GUEST_TEXT }
  return { status: error instanceof NotFoundError ? 'missing' : 'failed', problem: failureText(error, fallbackText) }
}

/** For a reload that failed while its content stays. */
export function toastReloadFailure(error: unknown, { problem }: Failure) {
  if (!(error instanceof RequestError && error.wasShown)) showPrompt.LUMOshowToast(problem)
}

/** Whose data a request asks for; empty for a guest. */
export const currentMemberId = () => (isLogin() ? localStore.getMemberID() : '')
