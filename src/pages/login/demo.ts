import type { Demos } from '@/host'

export default {
  verificationCodePages: '',
  accountLoginpages: '',
  // Follows a WeChat or Apple sign-in: by link it leads to the login.
  bindPhoneNumberPages: '',
  officialAccount: '',
  'component/getH5Code': '',
} satisfies Demos
