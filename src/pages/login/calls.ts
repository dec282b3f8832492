import type { LoginResult } from '@/common/server/session'

/** Sent by every login method: the invitation code, if there is one. */
interface Invited {
  tag?: string
}

declare module '@/common/calls' {
  interface Calls {
    'SNSTC/sns/sms/v1/sendLoginSms': { fields: { mobileNumber: string }; reply: Reply }
    /** Opens an account for a new number. */
    'SNSTC/sns/sso/v1/loginByCode': {
      fields: Invited & { mobileNumber: string; verifyCode: string }
      reply: Reply<LoginResult>
    }
    /** The password is sent as its MD5 digest. */
    'SNSTC/sns/sso/v1/loginByPassword': {
      fields: Invited & { mobileNumber: string; password: string }
      reply: Reply<LoginResult>
    }
    'SNSTC/sns/sso/v1/loginByOneTap': { fields: Invited & { accessCode: string }; reply: Reply<LoginResult> }
    'SNSTC/sns/sso/v1/loginByWeChat': { fields: Invited & { code: string }; reply: Reply<LoginResult> }
    'SNSTC/sns/sso/v1/loginByApple': { fields: Invited & { identityToken: string }; reply: Reply<LoginResult> }
    'SNSTC/sns/sso/v1/bindMobile': {
      fields: Invited & { bindToken: string; mobileNumber: string; verifyCode: string }
      reply: Reply<LoginResult>
    }
  }
}
