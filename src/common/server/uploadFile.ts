/*
 * Uploads a picture as a multipart form, with the signed fields in the address instead of the
 * body. It borrows the shop requester's settings but sends its own field set. `sendAndRenew` gets
 * a function that builds and sends the request, so an attempt can be repeated after the session is
 * renewed, and `logIfFailed` wraps the outcome.
 */
import type { Calls, PathVia } from '@/common/calls'
import { showPrompt } from '@/common/prompts/showPrompt'
import { logIfFailed } from './eventLog'
import { noSession } from './failure'
import { sendAndRenew, type RequestOptions } from './request'
import { requesters, signedFields, type Requester } from './requesters'
import { hasTokens } from './session'
import { clientId } from './formPost'
import { fetchRecord } from './transport'

type UploadPath = PathVia<'uploadImage'>

const upload: Requester = {
  ...requesters.shop,
  // The upload service accepts only one terminal type.
  fields: (now) => ({ channel: 'Mobile', clientId: 'orvell', t: now, terminalType: 'IOS', version: '300' }),
  session: ['accessToken'],
}

/** The signature goes in the query, because the body holds the file. */
function address(path: UploadPath, login: boolean) {
  // `h` is set apart so that it can follow the sorted fields.
  const { h, ...fields } = signedFields(upload, {}, login) as Record<string, string>
  const query = new URLSearchParams(fields)
  query.sort()
  return `${upload.base()}${path}?${query}&h=${h}`
}

/** Uploads a picture. */
async function uploadImage<P extends UploadPath>(
  path: P,
  imageFile: File,
  { login = false, loading = false }: Pick<RequestOptions, 'login' | 'loading'> = {},
): Promise<Calls[P]['reply']> {
  if (login && !hasTokens()) throw noSession()
  const body = new FormData()
  body.append('imageFile', imageFile)
  // No content type is set: `fetch` adds it with the boundary that separates the form's parts.
  const init = { method: 'POST', headers: { 'orv-useragent': clientId() }, body }
  const hide = loading ? showPrompt.showLoading('请稍候...', { mask: false }) : undefined
  try {
    // The address is built inside the callback, because a repeated attempt needs the new token,
    // time and signature.
    const pending = sendAndRenew(upload, login, () => fetchRecord(address(path, login), init, upload.timeout))
    return (await logIfFailed(path, { imageFile: imageFile.name }, pending)) as Calls[P]['reply']
  } finally {
    hide?.()
  }
}

export const uploadFile = { uploadImage }
