import type { Demos } from '@/host'

export default {
  verificationCodePages: '',
  accountLoginpages: '',
  // Follows a WeChat or Apple sign-in; opened by link, it redirects to the login page.
  bindPhoneNumberPages: '',
  officialAccount: '',
  'component/getH5Code': '',
} satisfies Demos
