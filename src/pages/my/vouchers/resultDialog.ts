import { reactive } from 'vue'

/** "a" a message, "b" voucher redeemed, "c" redemption refused, "d" partner code exchanged. */
export type ResultLayout = 'a' | 'b' | 'c' | 'd'

/** The state of a `tiktokTips` dialog. The layout outlasts its closing, so nothing changes while it fades out. */
export function useResultDialog() {
  const dialog = reactive({ showBounced: false, groupType: 'c' as ResultLayout, message: '' })

  function open(groupType: ResultLayout, message = '') {
    Object.assign(dialog, { showBounced: true, groupType, message })
  }

  function close() {
    dialog.showBounced = false
  }

  return { dialog, open, close }
}
