/**
 * Hosts, keys, ids and addresses, read by the client and by the stand-in shop.
 * Values that begin with "SHOP_" come from the environment files; the README lists them.
 */
const env = import.meta.env as Record<string, string | undefined>
const origin = typeof location === 'undefined' ? 'http://localhost' : location.origin

const slogan = '全球好物 保税直供'

/** "/…" means the page's own origin. */
const onOrigin = (address = '') => (address.startsWith('/') ? origin + address : address)

const apiHost = onOrigin(env.SHOP_API_HOST)
const h5Path = onOrigin(env.SHOP_WEB_ROOT)
const imageRoot = onOrigin(env.SHOP_IMAGE_ROOT ?? '/pic/')
const staticHost = onOrigin(env.SHOP_STATIC_HOST ?? '/pic/static/')
const followGuide = staticHost + 'o/2020orv/weixin_jump/jump_search.html'

export const settings = {
  version: '3.6.2',
  isRelease: env.SHOP_DEBUG !== 'yes',
  isDebug: env.SHOP_DEBUG === 'yes',
  /** "ANDROID" or "IOS": the server refuses calls and coupons of any other kind of phone. */
  terminalType: env.SHOP_TERMINAL_TYPE === 'IOS' ? ('IOS' as const) : ('ANDROID' as const),

  apiHost,
  debugApiHost: onOrigin(env.SHOP_DEBUG_API_HOST) || apiHost,
  /** Root of the shop's web site, without a final "/". */
  h5Path,
  imageRoot,
  oldImageRoot: onOrigin(env.SHOP_OLD_IMAGE_ROOT) || imageRoot,
  imageProxyRoot: onOrigin(env.SHOP_IMAGE_PROXY_ROOT) || imageRoot,
  testImageRoot: onOrigin(env.SHOP_TEST_IMAGE_ROOT) || imageRoot,
  videoRoot: onOrigin(env.SHOP_VIDEO_ROOT) || imageRoot,
  /** The object store's upload address; review videos go there directly. */
  videoUpload: onOrigin(env.SHOP_VIDEO_UPLOAD ?? '/file/upload'),
  staticHost,
  cmsAdminHost: onOrigin(env.SHOP_CMS_ADMIN_HOST) || apiHost,
  payHost: onOrigin(env.SHOP_PAY_HOST ?? '/h5/pay/'),
  /** Only web pages of these hosts ever receive a token. */
  ownHosts: [...new Set([h5Path, staticHost].map((address) => address && new URL(address).host))],

  signKeyShop: env.SHOP_SIGN_KEY_SHOP ?? '',
  signKeyActivity: env.SHOP_SIGN_KEY_ACTIVITY ?? '',
  signKeyGateway: env.SHOP_SIGN_KEY_GATEWAY ?? '',
  signKeyJson: env.SHOP_SIGN_KEY_JSON ?? '',
  /** Identifies this client to the service that decrypts mobile numbers. */
  frontEndLabel: env.SHOP_FRONT_END_LABEL ?? 'orvell-phone',

  shareImage: imageRoot + 'share.webp',
  /** The default avatar. */
  memberImage: imageRoot + 'uniappImage/icon_photo.png',
  slogan,
  shareTitle: `${slogan}-禾岚栖町`,
  pointsRate: '0.01',
  jdMergeWarehouseId: 'ff80808184c774ce0184c77dc5bc0014',
  /** Free-shipping threshold of each warehouse, in yuan. */
  jdFreeAmount: 59,
  jdStorehouseId: 'ff808081840d252e0184135464f142a1',
  jdMergeWarehouseName: '京东物流仓',
  /** The warehouse names whose flash items carry a badge on their picture. */
  flashBadges: { bonded: /^保税2仓|菜鸟/, freeShipping: /^国内精选仓/ },
  /** The same for group items, which name all their warehouses in one text. */
  groupBadges: { bonded: /保税2仓|菜鸟/, freeShipping: /国内精选仓/ },
  /** The warehouses that the large product poster names. */
  bondedWarehouses: { second: '保税2仓', twelfth: '保税12仓' },
  /** The flash SKU that the "38" campaign page sells when the server names none. */
  campaignSkuId: env.SHOP_CAMPAIGN_SKU_ID ?? 'ff80808186b5c3f10186b9d2a7e40038',
  redPacketPersona: '小禾',
  /** Required at the hidden entrance to the test pages. */
  testEntranceCode: env.SHOP_TEST_ENTRANCE_CODE ?? '817902',
  /** What the staff enter to hand over a prize of the store's prize grid. Without it nothing is handed over. */
  gridStaffCode: env.SHOP_GRID_STAFF_CODE ?? '',
  /** Shown at the bottom of the settings page; every operator has its own. */
  icpNumber: env.SHOP_ICP_NUMBER ?? '',
  hotline: env.SHOP_HOTLINE ?? '',
  /** The shop's WeChat mini program, and the id by which an app starts it. */
  miniProgramAppId: env.SHOP_MINI_PROGRAM_APP_ID ?? '',
  miniProgramLaunchId: env.SHOP_MINI_PROGRAM_LAUNCH_ID ?? '',
  /** How to recharge with a physical card. */
  cardGuide: {
    video: (onOrigin(env.SHOP_VIDEO_ROOT) || imageRoot) + 'video/card-recharge.webm',
    cover: imageRoot + 'video/card-recharge.webp',
    picture: staticHost + 'card/recharge.svg',
  },
  /** How to enter the name that withdrawals are paid to. */
  payeeGuide: { video: staticHost + 'cashBack/payee.webm', cover: staticHost + 'cashBack/payee.webp' },
  /** The customer-service groups for ordinary members and for those with a high score. */
  serviceGroups: { usual: env.SHOP_SERVICE_GROUP ?? '', highScore: env.SHOP_SERVICE_GROUP_HIGH_SCORE ?? '' },
  /** Web pages that the client opens, by purpose. */
  webPages: {
    privacy: onOrigin(env.SHOP_PRIVACY_PAGE) || h5Path + '/text/privacy.html',
    agreement: onOrigin(env.SHOP_AGREEMENT_PAGE) || h5Path + '/text/agreement.html',
    appDownload: onOrigin(env.SHOP_DOWNLOAD_PAGE) || h5Path + '/text/download.html',
    /** Part of the QR code that the web shop shows for logging in by phone. */
    webLogin: onOrigin(env.SHOP_WEB_LOGIN_PAGE) || h5Path + '/login?responseType=code',
    /** How to follow the official account; the account's own article about it opens only inside WeChat. */
    followGuide,
    followArticle: onOrigin(env.SHOP_FOLLOW_ARTICLE) || followGuide,
    wecomService: onOrigin(env.SHOP_WECOM_SERVICE) || h5Path + '/service/wecom',
    /** The VIP account manager of private squads. */
    wecomManager: onOrigin(env.SHOP_WECOM_MANAGER) || h5Path + '/service/manager',
    /** The hosted customer service chat: the shop's key, and the code for visitors without a mobile number. */
    chat: onOrigin(env.SHOP_CHAT_PAGE) || h5Path + '/service/client',
    chatKey: env.SHOP_CHAT_KEY ?? '',
    chatVisitor: env.SHOP_CHAT_VISITOR ?? '',
  },
  /** The shop's physical store, where orders can be picked up at once. */
  store: { name: '禾岚栖町宁波海曙', address: '浙江省宁波市海曙区中山东路188号1层自提柜' },
  /** What shoppers agree to before they order from abroad. */
  purchaseNotice: '/pages/order/purchaseNotes',
  /** The shop's own region, listed first in region pickers. */
  homeProvince: '浙江',
  homeCity: '宁波',
  /** The companies that orders are paid to. */
  payees: {
    mainland: env.SHOP_PAYEE_MAINLAND ?? '宁波禾岚栖町电子商务有限公司',
    hongKong: env.SHOP_PAYEE_HONG_KONG ?? '禾岚栖町（香港）有限公司',
  },
  /** The bank whose debit card has an offer with WeChat Pay each March. */
  offeringBank: env.SHOP_OFFERING_BANK ?? '甬城银行借记卡',
  /** This app's identity for the acquirer's plug-in, and the address that it returns shoppers to. */
  acquirer: {
    wechatAppId: env.SHOP_WECHAT_APP_ID ?? '',
    universalLink: env.SHOP_UNIVERSAL_LINK ?? '',
    alipayScheme: env.SHOP_ALIPAY_SCHEME ?? 'orvellapp',
    quickPassScheme: env.SHOP_QUICK_PASS_SCHEME ?? 'orvellapp',
    merchantNumber: env.SHOP_ACQUIRER_MERCHANT ?? '',
    wechatMiniProgram: env.SHOP_ACQUIRER_WECHAT_PROGRAM ?? '',
    alipayMiniProgram: env.SHOP_ACQUIRER_ALIPAY_PROGRAM ?? '',
  },
  /** The public service that traces parcels of carriers without a page of their own. */
  parcelTracking: {
    hostWord: env.SHOP_TRACKING_HOST_WORD ?? 'parcel-tracking',
    name: env.SHOP_TRACKING_NAME ?? '快递查询平台',
  },
  /** Template ids of subscription messages by set; WeChat issues them. */
  messageTemplates: {} as Record<string, string[]>,
  /** Campaigns whose page opens automatically during a period. */
  campaignRedirects: [] as { from: string; to: string; address: string }[],
}

const signingKeys = ['signKeyShop', 'signKeyActivity', 'signKeyGateway', 'signKeyJson'] as const
for (const name of signingKeys) {
  if (!settings[name]) console.error(`The setting ${name} has no value: calls signed with it will be refused.`)
}
