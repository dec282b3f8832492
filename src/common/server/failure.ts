import { showPrompt } from '@/common/prompts/showPrompt'
import { PageClosed } from '@/common/waiting/pageClosed'

/**
 * - `no answer`: a cut connection, a time-out, a 5xx status, an unreadable body or one without a code. The server may
 *   have done the work, so an order or a payment must not simply be offered again.
 * - `refused`: the server, or a check of ours, said no. Nothing was done.
 * - `no session`: the call needs a login and nobody is logged in, or the server has just ended the session.
 */
type FailureKind = 'no answer' | 'refused' | 'no session'

/** A call that did not succeed. `message` is for the shopper, and empty if the server gave none: use `failureText`. */
export class RequestError extends Error {
  override name = 'RequestError'
  /** A pop-up has told the shopper, so no toast repeats it. */
  wasShown = false

  constructor(
    message: string | undefined,
    /** The body of a refusal. */
    readonly reply?: Record<string, any>,
    readonly kind: FailureKind = 'refused',
  ) {
    super(typeof message === 'string' ? message : '')
  }

  get returnCode(): number | string | undefined {
    return this.reply?.returnCode ?? this.reply?.code
  }
}

const NETWORK_TEXT = '您的网络异常，请查看网络状况！'
const REFUSED_TEXT = '请求失败，请稍后再试'
const BUG_TEXT = '页面出了点问题，请稍后再试'

export const noAnswer = () => new RequestError(NETWORK_TEXT, undefined, 'no answer')
export const noSession = () => new RequestError('请登录', undefined, 'no session')

/** Whether a caught value is a failed call of this kind. */
export const failedWith = <Kind extends FailureKind>(
  error: unknown,
  kind: Kind,
): error is RequestError & { kind: Kind } => error instanceof RequestError && error.kind === kind

/** Whether the server refused the call with this code, sent as a number or as text. */
export const refusedWith = (error: unknown, code: number): error is RequestError & { kind: 'refused' } =>
  failedWith(error, 'refused') && Number(error.returnCode) === code

/** For a call that may fail unnoticed. Any other error is a bug, and is reported as an unhandled rejection. */
export function ignoreFailure(error: unknown): undefined {
  if (!(error instanceof RequestError || error instanceof PageClosed)) void Promise.reject(error)
}

/**
 * The text for the shopper; `fallback` stands in for a refusal without a message. A bug is reported and gets a
 * general text, so that the page shows a failure instead of loading for ever.
 */
export function failureText(error: unknown, fallback = REFUSED_TEXT): string {
  ignoreFailure(error)
  return error instanceof RequestError ? error.message || fallback : BUG_TEXT
}

/** Shows `failureText` as a toast. */
export function toastFailure(error: unknown, fallback?: string): undefined {
  if (!(error instanceof PageClosed)) showPrompt.LUMOshowToast(failureText(error, fallback))
}
