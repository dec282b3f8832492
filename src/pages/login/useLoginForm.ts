/*
 * Holds the login form's fields and turns its buttons into login attempts. Both `submit` and
 * `choose` run their checks first, then hand `logIn` a function that makes the server call, so one
 * attempt at a time runs whatever the method. The invitation code goes along with each call.
 * Consent is checked on every route, and the first check also switches on the marking of a missing
 * tick.
 */
import { computed, reactive, ref } from 'vue'
import { loginCall } from '@/common/server/session'
import { md5 } from '@/common/server/signing'
import { localStore } from '@/common/storage/localStore'
import { checkMobile } from '@/common/values/checkMobile'
import { appleLogoFill, deviceMobile, wechatLogoFill } from '@/components/basics/shop-icon/icons'
import { onLoad } from '@/host'
import { platform } from '@/platform'
import { passes, useLogin } from './useLogin'

export type Way = 'code' | 'password'

export function useLoginForm(firstWay: Way) {
  const form = reactive({
    way: firstWay,
    mobileNumber: '',
    verifyCode: '',
    password: '',
    /** Invitation code. */
    tag: '',
    isAgreed: false,
  })
  const { logIn } = useLogin()

  // A tag equal to the stored one leaves the field empty, and any other tag from the URL prefills
  // it, where it can still be edited.
  onLoad(({ tag = '' }) => {
    // The client appends the last member's own tag to every URL; that tag is not an invitation.
    if (tag !== localStore.getLumo_my_tag()) form.tag = tag
  })

  const wasConsentChecked = ref(false)
  /** A login was tried without the tick, and it is still missing. */
  const isConsentMissing = computed(() => wasConsentChecked.value && !form.isAgreed)

  // Checking has a side effect: from the first attempt on, `isConsentMissing` is true while the
  // box is unticked, and it turns false as soon as the box is ticked.
  function isAgreed(): [boolean, string] {
    wasConsentChecked.value = true
    return [form.isAgreed, '请您阅读隐私政策']
  }

  // A code of spaces only becomes undefined, so no blank code is sent; " A1 " is sent as "A1".
  const invitation = () => form.tag.trim() || undefined

  function submit() {
    // The values are copied out of the reactive form, so the call sends what the checks below have
    // seen.
    const { way, mobileNumber, verifyCode, password } = form
    const tag = invitation()
    // The order decides which message appears, since `passes` shows only the first failure. With
    // nothing filled in, that is the one about consent.
    const isComplete = passes([
      isAgreed(),
      [checkMobile(mobileNumber), '请输入正确的手机号码'],
      way === 'code' ? [verifyCode !== '', '请输入验证码'] : [password !== '', '密码不能为空'],
    ])
    if (!isComplete) return
    void logIn(async () => {
      const { object } =
        way === 'code'
          ? await loginCall('SNSTC/sns/sso/v1/loginByCode', { mobileNumber, verifyCode, tag })
          : await loginCall('SNSTC/sns/sso/v1/loginByPassword', { mobileNumber, password: md5(password), tag })
      return object
    })
  }

  const { oneTap, wechat, apple } = platform.login
  // Each `ask` gets its credential from the platform before it calls the server. Because this
  // happens inside the attempt, a `Cancelled` thrown by the platform ends in `logIn` without a
  // toast. The list is filtered once, when the form is set up.
  const otherWays = [
    {
      name: '本机号码一键登录',
      icon: deviceMobile,
      isOffered: oneTap.isOffered,
      ask: async (tag?: string) =>
        loginCall('SNSTC/sns/sso/v1/loginByOneTap', { accessCode: await oneTap.accessCode(), tag }),
    },
    {
      name: '微信登录',
      icon: wechatLogoFill,
      isOffered: wechat.isOffered,
      ask: async (tag?: string) => loginCall('SNSTC/sns/sso/v1/loginByWeChat', { code: await wechat.code(), tag }),
    },
    {
      name: 'Apple登录',
      icon: appleLogoFill,
      isOffered: apple.isOffered,
      ask: async (tag?: string) =>
        loginCall('SNSTC/sns/sso/v1/loginByApple', { identityToken: await apple.identityToken(), tag }),
    },
  ].filter(({ isOffered }) => isOffered)

  function choose({ ask }: (typeof otherWays)[number]) {
    // The code is passed twice: to the server call, and to `logIn`, which stores it for the
    // binding page if the identity has no account yet.
    if (passes([isAgreed()])) void logIn(async () => (await ask(invitation())).object, invitation())
  }

  return { form, isConsentMissing, logIn, submit, otherWays, choose }
}
