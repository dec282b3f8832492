import { computed, watch } from 'vue'
import { usePagePresence } from '@/common/base/pagePresence'
import { getGlobalAPP } from '@/common/storage/globalData'
import { onShow } from '@/host'

/**
 * Whether the page's product ships from the JD warehouse. Posters read this from an app-wide flag for their badge, so
 * the flag follows the page on top.
 */
export function useJdWarehouse(shipsFromJd: () => boolean) {
  const isFromJd = computed(shipsFromJd)
  const { isOnTop } = usePagePresence()
  const publish = () => void (getGlobalAPP().globalData.is_Jd_Logistics = isFromJd.value)
  watch(isFromJd, () => isOnTop() && publish())
  onShow(publish)
  return isFromJd
}
