import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { host, type Page } from '@/host'

/** A page's identity and its last tap position, as sent with events and orders. */
interface PageInfo {
  pid: string
  ptype: string
  puuid: string
  ploc: string
}

const infoOf = ({ context }: Page): PageInfo => ({
  pid: context.pageDataValue,
  ptype: context.pageDataType,
  puuid: context.pageDataUUID,
  ploc: context.pageDataClickLocation,
})

/** The referrer of the first page, such as "ANDROID_Android". */
const entry = () => `${localStore.getTerminalType()}_${getGlobalAPP().globalData.launchChannel || '顶级页面'}`

export function getCurPageInfo(): PageInfo {
  const page = host.pages.at(-1)
  return page ? infoOf(page) : { pid: '', ptype: '', puuid: '', ploc: '' }
}

/** Of the page below the top page. */
export function getBFPageInfo(): PageInfo {
  const page = host.pages.at(-2)
  return page ? infoOf(page) : { pid: entry(), ptype: entry(), puuid: '', ploc: '' }
}

/** All open pages as one text, the top page last; cart lines and orders keep it. */
export function getCurPageS() {
  const step = (route: string, pid: string, ptype: string) => `${route}?pageDataValue=${pid}&pageDataType=${ptype}`
  const steps = [
    step('pages/start/APP', entry(), entry()),
    ...host.pages.map((page) => {
      const { pid, ptype, puuid } = infoOf(page)
      return `${step(page.route, pid, ptype)}&pageDataUUID=${puuid}`
    }),
  ]
  return steps
    .map((text) => text.replaceAll(',', '|'))
    .filter((text, index, all) => text !== all[index - 1])
    .join(',')
}
