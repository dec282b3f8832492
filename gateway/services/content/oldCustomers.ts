import { ok, type Answers } from '../../kit'

const answers: Answers = {
  // The products are named, because a search by price also finds many that take no coupons.
  'MARKNEW/mark/cms/oldManConf': () =>
    ok({
      couponsBatchCode: '30050004,30050011,30050012',
      deductCouponsOne: '30050011',
      deductCouponsTwo: '30050012',
      welfareOne:
        'S240000203920,S300000202000,S317000206841,S400000208400,S400000204800,S905000180702,' +
        'S114000205522,S234000201682,S257000205161,S340000206720,S747000208531,S520000204560',
      welfareTwo: 'S532000154098,S170000055558,S654000191586,S241000129602,S994000031496,S592000178315',
    }),
}

export default answers
