/** The envelope of most services: 0, "0", 200 and "200" are success. */
export interface Reply<Payload = unknown> {
  returnCode: number | string
  message?: string
  object: Payload
}

/** Some services answer with these names instead. */
export interface DataReply<Payload = unknown> {
  code: number | string
  message?: string
  data: Payload
}

/**
 * Every server call, typed once: the folder that owns a call adds it in its `calls.ts`, and client and
 * stand-in shop are checked against the same line. Here stand the calls that several folders use.
 */
export interface Calls {
  'SNSTC/sns/timestamp': { fields: {}; reply: Reply & { data: number } }
  'ES/userinfo/insert': { fields: { jsonStr: string }; reply: Reply }
  'RODUvo/yx/index.php/api/system/appStart': { fields: {}; reply: AppStartReply }
  'ORDERTK/cart/v1/countNumber': { fields: { memberId?: string }; reply: Reply<number> }
}

export interface AppStartReply extends Reply {
  application?: { pop_window_img: string; pop_window_url: string; home_float_image?: string; home_float_url?: string }
  cash_back_fee_rate_conf?: { cash_back_fee_rate: string }
  categoryList?: Record<string, { styleType: string | number; categoryName: string }>
  product_ad?: { image: string; url: string; end_time: number }
  app_ios_version_conf?: { to_android_audit_version: string }
  originPriceShow?: unknown
}

export type Path = keyof Calls
