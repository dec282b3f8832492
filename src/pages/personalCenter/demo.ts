import type { Demos } from '@/host'

export default {
  idCertification: '',
  idUpload: '',
  realNameAuthentication: '',
  realNameList: '',
} satisfies Demos
