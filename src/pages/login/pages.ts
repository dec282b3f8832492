/*
 * Sets the titles of the login pages; the password page reuses the code page's screen, started
 * with another first way.
 */
import type { PageRow } from '@/host'

export default {
  verificationCodePages: { title: '登录', name: '登录页面' },
  accountLoginpages: {
    title: '登录',
    screen: 'pages/login/verificationCodePages',
    props: { firstWay: 'password' },
  },
  bindPhoneNumberPages: { title: '绑定手机号', name: '绑定页面' },
  officialAccount: { title: '激活资格', titleBar: true },
  'component/getH5Code': { title: '登录' },
} satisfies Record<string, PageRow>
