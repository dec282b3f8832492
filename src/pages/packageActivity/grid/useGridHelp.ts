/*
 * Lets a friend help the member who shared a grid, and then takes the friend to their own grid.
 * The grid is looked up for the sharer, while the help request names the sharer as player and adds
 * the helper's number. `sendHelp` turns each outcome into a waiting time, so one path leads on
 * after success and failure alike.
 */
import { schemeHandler } from '@/common/links/schemeHandler'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { refusedWith, request, toastFailure } from '@/common/server/request'
import type { AttemptSteps } from '@/common/waiting/oneAttempt'
import { oneTrip } from '@/common/waiting/oneTrip'
import { sleep } from '@/common/waiting/sleep'
import { onShareAppMessage, writeQuery, type Query } from '@/host'
import { aliasOf, findGrid, helpCard, MISSING_FIELDS, ownPlayer, useGridMember } from './grid'

/** The first sentence of the share text, and then its second and third, as far as they end with "！". */
export function helpLines(shareText: string | null) {
  // "一！二！三！" splits into 一, 二, 三 and an empty piece. `slice(0, -1)` drops that last piece, or an
  // unfinished sentence in its place, which leaves "一！" and "二！三".
  const [first, ...later] = (shareText ?? '').split('！')
  const [second, third = ''] = later.slice(0, -1)
  return [first && `${first}！`, second && `${second}！${third}`].filter(Boolean)
}

export function useGridHelp({ pageId = '', mobileNumber = '', openId = '' }: Query) {
  const sharer = { openId, mobileNumber }
  // All three values are needed, since a help without a sharer has nobody to count for.
  const isLinkWhole = !!(pageId && mobileNumber && openId)

  const grid = useLoading(
    async () => {
      if (!isLinkWhole) throw new NotFoundError(MISSING_FIELDS)
      return findGrid(pageId, sharer)
    },
    { keepsContent: true },
  )

  /** Resolves to the milliseconds that its toast needs. */
  async function sendHelp({ whileOpen }: AttemptSteps) {
    try {
      const fields = { alias: aliasOf(pageId), ...sharer, helpMobileNumber: ownPlayer().mobileNumber }
      await whileOpen(request.LumoRequest_add_php('RODUvo/yx/api/Luckdraw/share', fields, { login: true }))
      showPrompt.LUMOshowToast('助力成功！')
      return 800
    } catch (error) {
      // This refusal stays silent, and without a toast there is nothing to wait for.
      if (refusedWith(error, -3)) return 0
      toastFailure(error)
      return 1000
    }
  }

  /** The friend goes on to their own grid whether the help counted or not. */
  const help = oneTrip(async (steps) => {
    const delay = await sendHelp(steps)
    await sleep(delay)
    const query = writeQuery({ isLogin: '1', pageId })
    return steps.leave(() => schemeHandler.gotoPage(`/pages/packageActivity/pages/luckyGrid?${query}`))
  })

  // The card names the helper, not the sharer, because `helpCard` fills in the logged-in member.
  onShareAppMessage(() => grid.data.value && helpCard(pageId, grid.data.value.page))

  return { grid, isGuest: useGridMember(isLinkWhole, grid.load), help }
}
