declare module '@/common/calls' {
  interface Calls {
    'WxAppCode/uniappShowCreatedQRCodeByUrlAndTag': {
      fields: { qrcode_url: string; ot: string; on: string }
      reply: Reply
    }
    'DEDEDI/api/WxAppCode/uniappShowCreatedQRCodeByUrlAndTag': {
      fields: { qrcode_url: string; ot: string; on: string }
      reply: Reply
    }
  }
}
