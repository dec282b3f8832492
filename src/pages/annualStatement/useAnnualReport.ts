import { askToLogInForCampaign } from '@/common/member/askToLogIn'
import { loginRequest } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import { showText } from '@/common/prompts/toast'
import { ignoreFailure } from '@/common/server/request'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { sleep } from '@/common/waiting/sleep'
import { findReport, type Report } from './report'

const RETRY_MS = 3000

/** The server may still be compiling the report, so a failed request is repeated once. */
export function useAnnualReport() {
  const { isClosed, isOnTop } = usePagePresence()

  async function findWithRetry(): Promise<Report> {
    try {
      return await findReport()
    } catch (error) {
      ignoreFailure(error)
      if (isOnTop()) showText({ message: '正在获取年度报告请稍等...', duration: RETRY_MS })
      await sleep(RETRY_MS)
      // A closed page asks no more, and its old content must not turn the failure into a toast.
      if (isClosed() && report.data.value) return report.data.value
      if (isClosed()) throw error
      return findReport()
    }
  }
  const report = useLoading(findWithRetry, { keepsContent: true })

  async function load() {
    await report.load()
    if (!loginRequest.isLogin() && isOnTop()) void askToLogInForCampaign()
  }

  return { ...report, load }
}
