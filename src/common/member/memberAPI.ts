import { request, type RequestOptions } from '@/common/server/request'

/** A referral task: the member is paid in steps for the first orders of invited friends. */
export interface VipTask {
  memberFirstOrderNum: number
  list: VipTaskStep[]
}

export interface VipTaskStep {
  confId: string
  /** First orders that the step needs. */
  firstOrderNum: number
  /** Yuan. */
  amount: number
  isMeet: 'Y' | 'N'
  processStatus: 'Y' | 'N'
}

type Loading = Pick<RequestOptions, 'loading'>

/** The premium membership. */
export const memberAPI = {
  /** Whether the member may be offered it. */
  vipQualification: () => request.LumoRequest('MEMBERTK/vip/v1/qualification', {}, { login: true }),
  vipTask: (options?: Loading) => request.LumoRequest('MEMBERTK/vip/v1/task', {}, { ...options, login: true }),
  vipOpenTask: (options?: Loading) => request.LumoRequest('MEMBERTK/vip/v1/openTask', {}, { ...options, login: true }),

  /** Opens the membership; resolves to its record. `tag` names the inviting guide. */
  async vipUpVip(tag = '', options?: Loading) {
    const fields = { tag: tag || undefined }
    return (await request.LumoRequest('MEMBERTK/vip/v1/upVip', fields, { ...options, login: true })).object
  },

  /** Claims the reward of a task's step. */
  async vipTransfers(confId: string, options?: Loading) {
    const fields = { confId: confId || undefined }
    return (await request.LumoRequest('MEMBERTK/vip/v1/transfers', fields, { ...options, login: true })).object
  },
}
