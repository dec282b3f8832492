/**
 * Hosts, keys, ids and addresses, read by the client and by the stand-in shop. `.env.example` explains the values that
 * begin with "SHOP_". Each is read by its full name, so that the build inlines the value and drops the name.
 */
declare global {
  interface ImportMetaEnv {
    [name: `SHOP_${string}`]: string | undefined
  }
}

const page = new URL(typeof location === 'undefined' ? 'http://localhost' : location.href)

/** In the form in which browsers give addresses, so that both can be compared. "/…" means the page's own origin. */
const onOrigin = (address = '') => address && new URL(address.startsWith('/') ? page.origin + address : address).href

export const version = '3.6.2'
export const isRelease = import.meta.env.SHOP_DEBUG !== 'yes'
export const isDebug = import.meta.env.SHOP_DEBUG === 'yes'
/** "ANDROID" or "IOS": the server refuses calls and coupons of any other kind of phone. */
export const terminalType = import.meta.env.SHOP_TERMINAL_TYPE === 'IOS' ? ('IOS' as const) : ('ANDROID' as const)

export const apiHost = onOrigin(import.meta.env.SHOP_API_HOST)
export const debugApiHost = onOrigin(import.meta.env.SHOP_DEBUG_API_HOST) || apiHost
/** Root of the shop's web site, without a final "/". */
export const h5Path = onOrigin(import.meta.env.SHOP_WEB_ROOT).replace(/\/+$/, '')
export const imageRoot = onOrigin(import.meta.env.SHOP_IMAGE_ROOT)
export const imageProxyRoot = onOrigin(import.meta.env.SHOP_IMAGE_PROXY_ROOT) || imageRoot
export const testImageRoot = onOrigin(import.meta.env.SHOP_TEST_IMAGE_ROOT) || imageRoot
export const videoRoot = onOrigin(import.meta.env.SHOP_VIDEO_ROOT) || imageRoot
/** The object store's upload address; review videos go there directly. */
export const videoUpload = onOrigin(import.meta.env.SHOP_VIDEO_UPLOAD)
export const staticHost = onOrigin(import.meta.env.SHOP_STATIC_HOST)
export const cmsAdminHost = onOrigin(import.meta.env.SHOP_CMS_ADMIN_HOST) || apiHost
export const payHost = onOrigin(import.meta.env.SHOP_PAY_HOST)
/** The content page of the menu's first entry: a first visit requests it without waiting for the menu. */
export const homeContent = import.meta.env.SHOP_HOME_CONTENT || ''
/** Only web pages of these hosts ever receive a token. */
export const ownHosts = [...new Set([h5Path, staticHost].map((address) => address && new URL(address).host))]

export const signKeyShop = import.meta.env.SHOP_SIGN_KEY_SHOP || ''
export const signKeyActivity = import.meta.env.SHOP_SIGN_KEY_ACTIVITY || ''
export const signKeyGateway = import.meta.env.SHOP_SIGN_KEY_GATEWAY || ''
export const signKeyJson = import.meta.env.SHOP_SIGN_KEY_JSON || ''
/** Identifies this client to the service that decrypts mobile numbers. */
export const frontEndLabel = import.meta.env.SHOP_FRONT_END_LABEL || 'orvell-phone'

/** In `public/`, because its address is sent to the server and must outlast the next release. */
export const shareImage = new URL(import.meta.env.BASE_URL + 'share.webp', page).href
/** The default avatar. */
export const memberImage = imageRoot + 'uniappImage/icon_photo.png'
export const slogan = '全球好物 保税直供'
export const shareTitle = `${slogan}-禾岚栖町`
export const jdMergeWarehouseId = 'ff80808184c774ce0184c77dc5bc0014'
/** Orders from the JD warehouse ship free from this amount, in yuan. */
export const jdFreeShippingFrom = 59
export const jdStorehouseId = 'ff808081840d252e0184135464f142a1'
export const jdMergeWarehouseName = '京东物流仓'
/** The warehouse names whose flash items carry a badge on their picture. */
export const flashBadges = { bonded: /^保税2仓|菜鸟/, freeShipping: /^国内精选仓/ }
/** The same for group items, which name all their warehouses in one text. */
export const groupBadges = { bonded: /保税2仓|菜鸟/, freeShipping: /国内精选仓/ }
/** The warehouses that the large product poster names. */
export const bondedWarehouses = { second: '保税2仓', twelfth: '保税12仓' }
/** The flash SKU that the "38" campaign page sells when the server names none. */
export const campaignSkuId = import.meta.env.SHOP_CAMPAIGN_SKU_ID || 'ff80808186b5c3f10186b9d2a7e40038'
export const redPacketPersona = '小禾'
/** What the staff enter. */
export const staffCodes = {
  /** Opens the hidden entrance to the test pages. */
  tests: import.meta.env.SHOP_TEST_ENTRANCE_CODE || '817902',
  /** Hands over a prize of the store's prize grid. Without it nothing is handed over. */
  grid: import.meta.env.SHOP_GRID_STAFF_CODE || '',
}
/** Shown at the bottom of the settings page; every operator has its own. */
export const icpNumber = import.meta.env.SHOP_ICP_NUMBER || ''
export const hotline = import.meta.env.SHOP_HOTLINE || ''
/** The shop's WeChat mini program, and the id by which an app starts it. */
export const miniProgramAppId = import.meta.env.SHOP_MINI_PROGRAM_APP_ID || ''
export const miniProgramLaunchId = import.meta.env.SHOP_MINI_PROGRAM_LAUNCH_ID || ''
/** The customer-service groups for ordinary members and for those with a high score. */
export const serviceGroups = {
  usual: import.meta.env.SHOP_SERVICE_GROUP || '',
  highScore: import.meta.env.SHOP_SERVICE_GROUP_HIGH_SCORE || '',
}

const followGuide = staticHost + 'o/2020orv/weixin_jump/jump_search.html'

/** Web pages that the client opens, by purpose. */
export const webPages = {
  privacy: onOrigin(import.meta.env.SHOP_PRIVACY_PAGE) || h5Path + '/text/privacy.html',
  agreement: onOrigin(import.meta.env.SHOP_AGREEMENT_PAGE) || h5Path + '/text/agreement.html',
  appDownload: onOrigin(import.meta.env.SHOP_DOWNLOAD_PAGE) || h5Path + '/text/download.html',
  /** Part of the QR code that the web shop shows for logging in by phone. */
  webLogin: onOrigin(import.meta.env.SHOP_WEB_LOGIN_PAGE) || h5Path + '/login?responseType=code',
  /** How to follow the official account; the account's own article about it opens only inside WeChat. */
  followGuide,
  followArticle: onOrigin(import.meta.env.SHOP_FOLLOW_ARTICLE) || followGuide,
  wecomService: onOrigin(import.meta.env.SHOP_WECOM_SERVICE) || h5Path + '/service/wecom',
  /** The VIP account manager of private squads. */
  wecomManager: onOrigin(import.meta.env.SHOP_WECOM_MANAGER) || h5Path + '/service/manager',
  /** The hosted customer service chat: the shop's key, and the code for visitors without a mobile number. */
  chat: onOrigin(import.meta.env.SHOP_CHAT_PAGE) || h5Path + '/service/client',
  chatKey: import.meta.env.SHOP_CHAT_KEY || '',
  chatVisitor: import.meta.env.SHOP_CHAT_VISITOR || '',
}
/** The shop's physical store, where orders can be picked up at once. */
export const store = { name: '禾岚栖町宁波海曙', address: '浙江省宁波市海曙区中山东路188号1层自提柜' }
/** What shoppers agree to before they order from abroad. */
export const purchaseNotice = '/pages/order/purchaseNotes'
/** The shop's own region, listed first in region pickers. */
export const homeProvince = '浙江'
export const homeCity = '宁波'
/** The companies that orders are paid to. */
export const payees = {
  mainland: import.meta.env.SHOP_PAYEE_MAINLAND || '宁波禾岚栖町电子商务有限公司',
  hongKong: import.meta.env.SHOP_PAYEE_HONG_KONG || '禾岚栖町（香港）有限公司',
}
/** The bank whose debit card has an offer with WeChat Pay each March. */
export const offeringBank = import.meta.env.SHOP_OFFERING_BANK || '甬城银行借记卡'
/** This app's identity for the acquirer's plug-in, and the address that it returns shoppers to. */
export const acquirer = {
  wechatAppId: import.meta.env.SHOP_WECHAT_APP_ID || '',
  universalLink: import.meta.env.SHOP_UNIVERSAL_LINK || '',
  alipayScheme: import.meta.env.SHOP_ALIPAY_SCHEME || 'orvellapp',
  quickPassScheme: import.meta.env.SHOP_QUICK_PASS_SCHEME || 'orvellapp',
  merchantNumber: import.meta.env.SHOP_ACQUIRER_MERCHANT || '',
  wechatMiniProgram: import.meta.env.SHOP_ACQUIRER_WECHAT_PROGRAM || '',
  alipayMiniProgram: import.meta.env.SHOP_ACQUIRER_ALIPAY_PROGRAM || '',
}
/** The public service that traces parcels of carriers without a page of their own. */
export const parcelTracking = {
  hostWord: import.meta.env.SHOP_TRACKING_HOST_WORD || 'parcel-tracking',
  name: import.meta.env.SHOP_TRACKING_NAME || '快递查询平台',
}
/** Template ids of subscription messages by set; WeChat issues them. */
export const messageTemplates = {} as Record<string, string[]>
/** Campaigns whose page opens automatically during a period. */
export const campaignRedirects = [] as { from: string; to: string; address: string }[]
