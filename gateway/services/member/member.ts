/*
 * Serves the member's profile, phone number and guide data. Most of it copies fields from the
 * member record into the names the pages expect, with constants where the record has no value. One
 * call writes: updateLoginGuide stores a guide on the member, and findMemberDetailV3 then returns
 * it as guideNo.
 */
import { memberOf, ok, via, type Answers } from '../../kit'
import { isEmployee, memberByMobile } from '../../model/member/members'

const answers: Answers = {
  'MEMBERTK/member/v1/findMemberDetailV3'(call) {
    const member = memberOf(call)
    const { id, nickName, openId, guideNo, buyLevel, receiveLevel, orderCount, lastPayTime, orderPayableFee } = member
    // mobileNumber carries the encrypted form here; the plain number comes from findMemberMobile.
    // nickName is sent twice, the second time as wXName.
    return ok({
      id,
      nickName,
      imageUrl: member.imageUrl,
      mobileNumber: member.encryptedMobile,
      openId,
      guideNo,
      medrauId: member.tag,
      buyLevel,
      receiveLevel,
      orderCount,
      lastPayTime,
      orderPayableFee,
      vipObject: member.vipObject,
      memberLevelObject: { levelId: '1', totalScore: 0 },
      memberDataObject: { wXName: nickName },
      pushCirUrl: '',
      add_time: 0,
    })
  },
  'MEMBERTK/member/v1/findMemberMobile'(call) {
    memberOf(call)
    const member = memberByMobile(call.shop, call.fields.mid)
    return ok([{ mobile: member.mobile }])
  },
  // Only acknowledged: the stand-in sends no pushes, so it keeps no push id, and it grants no coupons at a login.
  'MEMBERTK/member/v1/saveMemberData': () => ok(null),
  'MARKNEW/mark/coupons/initMemberCoupons': () => ok(null),

  ...via('NewLumoRequest', {
    'MEMBERTK/member/v1/updateLoginGuide'(call) {
      // The first guide is never replaced.
      memberOf(call).guideNo ||= call.fields.guideNo
      return ok(null)
    },
  }),

  ...via('GET', {
    'DGApi/External/tagSystemStorager'({ shop, fields }) {
      const member = memberByMobile(shop, fields.guider)
      // The employee test comes first, so an employee whose guideType is 全民分销 still gets 2, not 1.
      // Members matching neither test get 0.
      const type = isEmployee(member) ? 2 : member.guideType === '全民分销' ? 1 : 0
      // An empty tag is sent as null, while typeStr passes on guideType as it is.
      return ok({ tag: member.tag || null, typeStr: member.guideType, type })
    },
  }),
}

export default answers
