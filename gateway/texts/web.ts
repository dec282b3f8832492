/*
 * Holds texts by URL path, which `web.ts` merges with the tables beside it and looks up for each
 * request. None of these paths has an image extension, so they are served as HTML pages. Wording
 * that several pages need stands in constants, so that those pages cannot come to differ.
 */
import type { Texts } from '../web'

const CUSTOMS =
  '购买跨境商品需填写禾岚栖町账号注册人的真实姓名和身份证号码，部分商品下单时需提供收货人的实名信息，具体请以下单时的提示为准。'
/**
 * Used alone on the purchase page and joined directly to `DIRECT` in the help answer, so both must
 * remain whole sentences.
 */
const BONDED = '商品从国内保税仓发货。商品按海关规定提前备货至海关批准的保税仓。从保税仓发货、清关快、到货时效快！'
const DIRECT = '商品从海外源头直采，存放在海外。从海外直邮发货，清关时间较长！'
const BALANCE =
  '禾岚栖町余额是禾岚栖町平台的虚拟货币，余额的汇率同现金。余额获取方式为：禾岚实体购物卡充值，禾岚电子购物卡充值，禾岚集团积分充值，禾岚栖町活动发放等。'

/**
 * A key must equal the request path exactly, without the query. A mistyped one raises no error:
 * under `/h5/`, for example, the visitor gets the page that lists what was received. An empty
 * heading leaves out the `h2`.
 */
const texts: Texts = {
  '/h5/text/privacy.html': {
    title: '隐私政策',
    parts: [
      ['手机号', '登录时，禾岚栖町用手机号识别您的帐号。'],
      [
        '身份信息',
        '身份证信息仅用于商品清关，请填写收货人的身份证信息，确保您购买的商品能顺利通过相关检查。禾岚栖町承诺所有身份证明将进行加密处理，并只用商品的清关，不做其他用途。',
      ],
      ['您的选择', '在“我的 - 设置”中，您可以打开或关闭个性化推荐服务，也可以退出登录或注销帐号。'],
    ],
  },
  '/h5/text/agreement.html': {
    title: '用户协议',
    parts: [
      ['实名信息', CUSTOMS],
      ['余额', BALANCE],
      ['充值', '使用禾岚实体卡充值余额成功以后，充值金额不支持退款退回。积分兑换为余额以后不可退回积分账户。'],
    ],
  },
  '/h5/text/download.html': {
    title: '下载App',
    parts: [['', '演示商店没有上架应用市场，请继续使用当前页面购物。']],
  },
  '/h5/service/wecom': {
    title: '企业微信客服',
    parts: [['', '演示商店没有接入企业微信。']],
  },
  '/h5/service/manager': {
    title: 'VIP客户经理',
    parts: [['', '演示商店没有接入企业微信。']],
  },
  '/pic/static/o/2020orv/weixin_jump/jump_search.html': {
    title: '关注公众号',
    parts: [
      ['第一步', '打开微信，搜索“禾岚栖町”公众号。'],
      ['第二步', '进入公众号并点击“关注”。'],
      ['第三步', '回到刚才的页面继续。'],
    ],
  },
  '/pic/static/o/company_info/index.html': {
    title: '平台资质',
    parts: [['', '演示商店没有经营资质可供展示。']],
  },
  '/pic/static/o/2021orv/trial_guidelines/index.html': {
    title: '0元试用指南',
    parts: [
      ['申请', '在试用活动中选择商品，提交试用申请。'],
      ['领取', '申请通过后，试用商品会出现在您的订单中。'],
      ['测评', '收到商品后，提交您的测评。'],
    ],
  },
  '/o/2021orv/purchase_info/index.html': {
    title: '用户购买须知',
    parts: [
      ['实名信息', CUSTOMS],
      ['保税仓发货', BONDED],
      ['海外直邮', DIRECT],
    ],
  },
  '/shop/help/list.html': {
    title: '常见问题',
    parts: [
      ['为什么需要实名认证？', '根据海关规定，购买跨境商品需要办理清关手续，请您配合进行实名认证。'],
      ['保税仓发货和海外直邮有什么不同？', `${BONDED}${DIRECT}`],
      ['什么是余额？', BALANCE],
    ],
  },
}

export default texts
