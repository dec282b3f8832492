/*
 * Asks the server for an update and holds what the dialog shows. `check` stores the download
 * address, fills in the texts and opens the dialog; `download` and `close` act on what it left.
 */
import { ref } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { logIfFailed } from '@/common/server/eventLog'
import { ignoreFailure } from '@/common/server/request'
import { fetchRecord } from '@/common/server/transport'
import { platform } from '@/platform'
import { settings } from '@settings'

const PATH = 'yx/index.php/api/system/update'
const TIMEOUT = 60_000

/** Checks for a newer version of the app and binds the dialog that offers it. */
export function useAppUpdate() {
  const dialog = ref({ APPShowJumpWeixinMp: false, upadateTitle: '', upadateContent: '', forcedUpgrade: false })
  // Empty until a check has found an update, and until then `download` opens nothing.
  let address = ''

  async function check() {
    const query = new URLSearchParams({ p: settings.terminalType === 'ANDROID' ? '2' : '1', v: settings.version })
    // A failed check offers no update.
    const pending = fetchRecord(`${settings.staticHost}${PATH}?${query}`, {}, TIMEOUT)
    const reply = await logIfFailed(PATH, {}, pending).catch(ignoreFailure)
    // `Number` takes 200 as text or as a number. A failed or refused check stops here, before the
    // dialog is touched.
    if (Number(reply?.resultCode) !== 200 || !reply?.data) return
    const { update_title, update_text, update_force, download_url } = reply.data
    address = download_url
    // An `update_force` that doesn't convert to 0 forces the upgrade; 0 and '0' leave it optional.
    dialog.value = {
      APPShowJumpWeixinMp: true,
      upadateTitle: update_title,
      upadateContent: update_text,
      forcedUpgrade: Number(update_force) !== 0,
    }
  }

  function download() {
    showPrompt.LUMOshowToast('请稍等...')
    if (/^https?:\/\//.test(address)) platform.opener.open(address)
  }

  const close = () => void (dialog.value.APPShowJumpWeixinMp = false)

  return { dialog, check, download, close }
}
