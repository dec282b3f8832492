import { ref } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { mayPrompt } from '@/common/prompts/mayPrompt'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { onShow } from '@/host'

const openZone = () => schemeHandler.gotoPage('/pages/newZone/newZonePage')

/** No page shows the pop-up again in this app run. */
export function endZoneInvitation() {
  getGlobalAPP().globalData.newPeoplePrompt = false
}

/** Leads shoppers without orders to the new-customer zone: by a row, and by a pop-up once per app run. */
export function useNewCustomer() {
  const isNewCustomer = ref(localStore.get_orderCount() === 0)
  const isPromptShown = ref(false)
  onShow(() => void (isNewCustomer.value = localStore.get_orderCount() === 0))

  function showPrompt() {
    const isOffered = isNewCustomer.value && getGlobalAPP().globalData.newPeoplePrompt
    isPromptShown.value = isOffered && (isPromptShown.value || mayPrompt())
  }

  function closePrompt() {
    isPromptShown.value = false
    endZoneInvitation()
  }

  function followPrompt() {
    closePrompt()
    openZone()
  }

  return { isNewCustomer, isPromptShown, showPrompt, closePrompt, followPrompt, openZone }
}

export type NewCustomer = ReturnType<typeof useNewCustomer>
