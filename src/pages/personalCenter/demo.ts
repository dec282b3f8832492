/*
 * Lists page names, each with an empty text, in the form that `Demos` asks for.
 */
import type { Demos } from '@/host'

export default {
  balanceIndex: '',
  balanceEntityCard: '',
  balanceECard: '',
  balanceIntegral: '',
  balanceDetail: '',
  changePassword: '',
  activateVouchers: '',
  idCertification: '',
  idUpload: '',
  realNameAuthentication: '',
  realNameList: '',
} satisfies Demos
