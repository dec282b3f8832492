/*
 * Maps page names to their title settings; `satisfies` checks each row as a `PageRow` while the
 * export keeps its exact keys. `titleBar` and `name` are set just where needed.
 */
import type { PageRow } from '@/host'

export default {
  balanceIndex: { title: '我的余额', titleBar: true },
  balanceEntityCard: { title: '实体卡充值', titleBar: true },
  balanceECard: { title: '电子卡充值' },
  balanceIntegral: { title: '积分兑换余额', name: '积分充值' },
  balanceDetail: { title: '余额明细', titleBar: true },
  changePassword: { title: '修改支付密码', titleBar: true },
  idCertification: { title: '收货人认证' },
  idUpload: { title: '身份证上传' },
  activateVouchers: { title: '券激活', titleBar: true },
  realNameAuthentication: { title: '编辑实名认证' },
  realNameList: { title: '实名认证' },
} satisfies Record<string, PageRow>
