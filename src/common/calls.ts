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
 * stand-in shop are checked against the same line. A call has `fields`, `reply` and, unless it is a POST through
 * `LumoRequest`, `via`. The calls below are those of the app as a whole.
 */
export interface Calls {
  'SNSTC/sns/timestamp': { fields: {}; reply: Reply & { data: number } }
  'ES/userinfo/insert': { fields: { jsonStr: string }; reply: Reply }
  'RODUvo/yx/index.php/api/system/appStart': { via: 'GET'; fields: {}; reply: AppStartReply }
  'ORDERTK/cart/v1/countNumber': { fields: { memberId?: string }; reply: Reply<number> }
}

interface AppStartReply extends Reply {
  application?: { pop_window_img: string; pop_window_url: string; home_float_image?: string; home_float_url?: string }
  cash_back_fee_rate_conf?: { cash_back_fee_rate: string }
  categoryList?: Record<string, { styleType: string | number; categoryName: string }>
  product_ad?: { image: string; url: string; end_time: number }
  app_ios_version_conf?: { to_android_audit_version: string }
  originPriceShow?: unknown
}

export type Path = keyof Calls

/** How a call is sent: the name of its requester, or "GET" for an unsigned GET. A union allows several. */
export type Via =
  | 'LumoRequest'
  | 'NewLumoRequest'
  | 'LumoRequest_add_php'
  | 'LumoRequest_activity_php'
  | 'LumoRequest_LUMOGAPI_php'
  | 'LumoRequest_LUMOGAPI_php_two'
  | 'notAddSignatureRequest'
  | 'jsonRequest'
  | 'uploadImage'
  | 'GET'

export type ViaOf<P extends Path> = Calls[P] extends { via: infer V } ? V : 'LumoRequest'

/** The paths that may be sent this way. */
export type PathVia<V extends Via> = keyof { [P in Path as V extends ViaOf<P> ? P : never]: unknown } & Path
