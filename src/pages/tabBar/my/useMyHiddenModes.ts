import { ref } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore } from '@/common/storage/localStore'
import { settings } from '@settings'

/** Hidden entrances for staff, opened by tapping a text several times. */
export function useMyHiddenModes() {
  /** The orders heading and the version text share this counter. */
  let taps = 0
  let headingTaps = 0
  const isAskingCode = ref(false)

  function tapOrders() {
    if (++taps !== 10) return
    taps = 0
    isAskingCode.value = true
  }

  function tapVersion() {
    if (++taps !== 11) return
    localStore.setDevelopmentMode('2')
    showPrompt.LUMOshowToast('已成功开启调试模式')
  }

  function tapHeading() {
    if (++headingTaps % 2 === 0) schemeHandler.gotoPage('/pages/poster/pages/posterListPage')
  }

  function enter(code: string) {
    isAskingCode.value = false
    if (code === settings.staffCodes.tests) schemeHandler.gotoPage('/pages/annualStatement/annualStatementPageB')
    else showPrompt.LUMOshowToast('密码错误')
  }

  return { isAskingCode, tapOrders, tapVersion, tapHeading, enter }
}
