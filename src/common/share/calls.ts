/**
 * Merges two QR code paths into the shared `Calls` map, both GET calls with the same three text
 * fields.
 */
declare module '@/common/calls' {
  interface Calls {
    'WxAppCode/uniappShowCreatedQRCodeByUrlAndTag': {
      via: 'GET'
      fields: { qrcode_url: string; ot: string; on: string }
      reply: Reply
    }
    'DEDEDI/api/WxAppCode/uniappShowCreatedQRCodeByUrlAndTag': {
      via: 'GET'
      fields: { qrcode_url: string; ot: string; on: string }
      reply: Reply
    }
  }
}
