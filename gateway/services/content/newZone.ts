import { shopperNames } from '../../data/groupCampaigns'
import { ok, pageOf, type Answers } from '../../kit'

/** Together they are worth the 88 yuan that the zone's share card names. */
const BATCHES = ['48262181', '80432200', '30080001']

/** Below 99 yuan and open to coupons, so that the coupon of 10 yuan is the one that applies. */
const GOODS = [
  'S840000200920',
  'S437000203001',
  'S960000206080',
  'S275000161175',
  'S817000206441',
  'S720000204760',
  'S460000202880',
  'S654000191586',
]

const avatars = ['fox', 'panda', 'rabbit', 'koala', 'bear', 'lion']
const buyers = shopperNames.map((nickName, place) => ({
  nickName,
  imageUrl: `/pic/avatar/${avatars[place % avatars.length]}.webp`,
}))

const answers: Answers = {
  'MARKNEW//mark/cms/newManConf': () => ok({ couponsBatchCode: BATCHES.join(), welfareTwo: GOODS.join() }),
  'ORDERTK/order/v1/getCreateOrderList': ({ fields }) => ok(pageOf(buyers, 1, fields.pageSize, 100)),
}

export default answers
