import { ok, type Answers } from '../kit'

const answers: Answers = {
  // Without `welfareOne` the page searches the products of its first section by price.
  'MARKNEW/mark/cms/oldManConf': () =>
    ok({
      couponsBatchCode: '30050004,30050011,30050012',
      deductCouponsOne: '30050011',
      deductCouponsTwo: '30050012',
      welfareOne: '',
      welfareTwo: 'S532000154098,S170000055558,S654000191586,S241000129602,S994000031496,S592000178315',
    }),
}

export default answers
