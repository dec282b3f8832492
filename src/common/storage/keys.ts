/** What the session consists of; `server/session.ts` decides what of it stays for a silent login. */
export const keys = {
  token: 'lumo_accessToken_info',
  member: 'lumo_orvell_userInfo',
  other: 'lumo_other_info',
  clientId: 'H5CID',
} as const

/** What members leave behind, and what the client knows only about them. It is removed when their session ends. */
export const personalKeys = [
  'lumo_DG_state',
  'receiveLevel',
  'PHP_QueryBalance',
  'orvVipQualificationInfo',
  'orvell_member_oneDay',
  'privateareaCheckWhite',
  'coupon_collection_time',
  'couponInit_time',
  'LUMO_Activity_UserProfile_Data',
  'LUMO_packageRed_address_data',
  'LUMO_packageRed_safetyLevel_data',
  'addressInfo',
  'recvAddressId',
  'realNameInfo',
  'realName',
  'lumo_orvell_pay_orderNo',
  'lumo_orvell_poster_info',
  'lumo_search_record',
  'lumo_search_record_growgrass',
  'textImgPreview',
  'videoPreview',
  'trialObj',
  'codeOwner',
  'lumo_Storage_common_goodsDetailsPages_data',
  'lumo_Storage_common_msDetailPage_data',
] as const

/** What belongs to the shop or the phone, or says only how somebody came to a product or campaign. It stays. */
type SharedKey =
  | 'appStartDataCache'
  | 'originPriceShow'
  | 'iconMenu'
  | 'serverTime'
  | 'msgTemplates'
  | 'lumo_ms38_mslist'
  | 'lumo_ms38_details'
  | 'zeroActivity_shareImage'
  | 'lumo_orvell_pay_url'
  | 'deviceInfo'
  | 'pushCID'
  | 'QM-H5EnvKey'
  | 'tokenRenewal'
  | 'privacyBox'
  | 'individuation'
  | 'firstScratch'
  | 'LUMO_packageRed_address_expiration'
  | 'shareTag'
  | 'thirdPartyInfo'
  | 'lumo_toGoodsDetail'
  | 'actCode'
  | 'key_RecycleActivityPage_BatchCode'
  // Marks of what is shown once a day.
  | 'commoditysubscription'
  | 'homeDiscountCoupon'
  | 'KEY-StartBounced'
  | 'orvell_member_pushCir'
  | 'showLiveView'
  | 'showOrder'
  | 'startBouncedTime'
  | `buyLevel${string}`

/** A key that is on none of these lists cannot be written: decide first whether its value has to be forgotten. */
export type StoredKey = (typeof keys)[keyof typeof keys] | (typeof personalKeys)[number] | SharedKey
