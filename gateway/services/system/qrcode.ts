import { renderSVG } from 'uqr'
import { via, type Call } from '../../kit'

/** Draws the QR code of a client page or of any other URL. */
function draw({ fields, origin }: Pick<Call, 'origin'> & { fields: Record<string, string | undefined> }) {
  const path = fields.qrcode_url ?? ''
  const link = /^https?:/.test(path) ? path : `${origin}/h5/${path.replace(/^\/+/, '')}`
  const tag = fields.tag && `${link.includes('?') ? '&' : '?'}tag=${encodeURIComponent(fields.tag)}`
  // A canvas draws an SVG only if it has an explicit size.
  const picture = renderSVG(link + (tag ?? ''), { ecc: 'M', border: 2 }).replace(
    '<svg ',
    '<svg width="600" height="600" ',
  )
  return new Response(picture, { headers: { 'content-type': 'image/svg+xml' } })
}

const answers = via('GET', {
  'WxAppCode/uniappShowCreatedQRCodeByUrlAndTag': draw,
  'DEDEDI/api/WxAppCode/uniappShowCreatedQRCodeByUrlAndTag': draw,
})

export default answers
