/*
 * Signs members in, renews their sessions and closes accounts. Password, SMS code, one-tap and
 * mobile binding each settle on a member and pass it to loggedIn, which opens the session. WeChat
 * and Apple logins stop earlier: they answer with a bindToken and open no session. Members and
 * sessions are kept per shop, so the same number in another shop is looked up separately.
 */
import { memberOf, ok, Refusal, type Answers, type Shop } from '../../kit'
import {
  closeAccount,
  closeSession,
  findMember,
  members,
  newMember,
  openSession,
  sessionByRefreshToken,
  SMS_CODE,
  type Member,
} from '../../model/member/members'

/** Opens a session and returns its tokens. */
function loggedIn(shop: Shop, member: Member) {
  const { accessToken, refreshToken, authorizationCode } = openSession(shop, member)
  return ok({ accessToken, refreshToken, authorizationCode, openId: member.openId, unionId: member.unionId })
}

/**
 * The code is checked before the lookup, so a wrong one neither finds nor creates an account. An
 * unknown number is registered on the spot; tag becomes its guideNo, while a known member keeps
 * the guide it has.
 */
function memberWithCode(shop: Shop, mobile: string, code: string, tag = '') {
  if (code !== SMS_CODE) throw new Refusal('验证码错误')
  const known = findMember(shop, mobile)
  if (known) return known
  const member = newMember(mobile, { guideNo: tag })
  members(shop).set(member.id, member)
  return member
}

const answers: Answers = {
  'SNSTC/sns/sms/v1/sendLoginSms': () => ok(null),
  'SNSTC/sns/sso/v1/loginByCode': ({ shop, fields }) =>
    loggedIn(shop, memberWithCode(shop, fields.mobileNumber, fields.verifyCode, fields.tag)),
  'SNSTC/sns/sso/v1/loginByPassword'({ shop, fields }) {
    const member = findMember(shop, fields.mobileNumber)
    // An unknown number, an account with no password and a wrong password share one message, so
    // the reply does not tell which it was.
    if (!member?.password || member.password !== fields.password) throw new Refusal('手机号或密码错误')
    return loggedIn(shop, member)
  },
  // Every platform code stands for an identity that is not bound to an account yet.
  'SNSTC/sns/sso/v1/loginByWeChat': ({ fields }) => ok({ bindToken: `wechat-${fields.code}` }),
  'SNSTC/sns/sso/v1/loginByApple': ({ fields }) => ok({ bindToken: `apple-${fields.identityToken}` }),
  'SNSTC/sns/sso/v1/loginByOneTap'({ shop, fields }) {
    // newMember does not store what it builds, so the set below is needed for a new number. For a
    // known member it rewrites the same entry under the same id.
    const member = findMember(shop, fields.accessCode) ?? newMember(fields.accessCode)
    members(shop).set(member.id, member)
    return loggedIn(shop, member)
  },
  'SNSTC/sns/sso/v1/bindMobile': ({ shop, fields }) =>
    loggedIn(shop, memberWithCode(shop, fields.mobileNumber, fields.verifyCode, fields.tag)),
  'SNSTC/sns/sso/v1/refreshToken'({ shop, fields }) {
    const session = sessionByRefreshToken(shop, fields.refreshToken)
    if (!session) throw new Refusal('请登录')
    // Closed before the new session opens, so a refresh replaces the session instead of adding one
    // beside it.
    closeSession(shop, session)
    return loggedIn(shop, session.member)
  },
  'SNSTC/sns/sso/v1/quietLogin'({ shop, fields }) {
    const session = sessionByRefreshToken(shop, fields.refreshToken)
    // Compared by object identity: the number must lead to the very member that the session holds,
    // and an unknown number fails the same test.
    if (!session || findMember(shop, fields.mobileNumber) !== session.member) throw new Refusal('请登录')
    closeSession(shop, session)
    return loggedIn(shop, session.member)
  },
  'SNSTC/sns/sso/v1/banUser'(call) {
    closeAccount(call.shop, memberOf(call))
    return ok(null)
  },
}

export default answers
