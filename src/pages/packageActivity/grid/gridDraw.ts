// A draw and its messages. The board is played in the mini program, so no screen starts one.
import { shallowRef, type Ref } from 'vue'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { followGuidePage } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { LogonWithoutPassword } from '@/common/member/LogonWithoutPassword'
import { useFollowGate } from '@/common/member/membership'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, noAnswer, request, RequestError, toastFailure } from '@/common/server/request'
import type { GridPage } from './calls'
import { aliasOf, ownPlayer, STORE_GRID, WECOM_GRID } from './grid'

const INVITE = '成功邀请好友可得一次抽奖机会哦'

function noChanceLines(pageId: string, page: Pick<GridPage, 'luckdraw_type' | 'usedNum' | 'luckdraw_totalNums'>) {
  if (pageId === STORE_GRID) return ['你已经抽过奖了哦']
  if (pageId === WECOM_GRID) return ['亲，你的抽奖机会已经用完了哦']
  const isAtCap = Number(page.usedNum) >= Number(page.luckdraw_totalNums)
  const type = Number(page.luckdraw_type)
  if (type === 2) return ['亲，您的抽奖机会已经用完了', isAtCap ? '下次记得早点来哦' : INVITE]
  if (type === 1 && isAtCap) return ['亲，今天的抽奖机会用完了', '明天记得早点来参与抽奖哦']
  return ['亲，今天的机会用完了', INVITE]
}

const followNotice = {
  title: '请先关注禾岚栖町公众号',
  message: '现金红包会以公众号渠道发放',
  confirmText: '去关注',
  cancelText: '',
}

async function askToFollow() {
  if (await showPrompt.confirm(followNotice)) schemeHandler.gotoPage(followGuidePage())
}

const requireWeComFriend = () =>
  LogonWithoutPassword.userHasWeCom_three().catch((error) => {
    throw failedWith(error, 'refused') ? new RequestError('您还没有添加企微好友，暂不可参与抽奖') : error
  })

interface DrawResult {
  lines: string[]
  /** The configuration with the chances that are left. */
  page: GridPage
  /** Where the board stops, clockwise from 0 at the top left. Missing when there was no chance to draw. */
  cell?: number
}

/** Only the reply decides the result, however long it takes. */
async function drawPrize(pageId: string, page: GridPage): Promise<DrawResult> {
  if (Number(page.luck_num) <= 0) return { page, lines: noChanceLines(pageId, page) }
  if (pageId === WECOM_GRID) await requireWeComFriend()
  const fields = { alias: aliasOf(pageId), ...ownPlayer() }
  const { object } = await request.LumoRequest_add_php('RODUvo/yx/api/Luckdraw/draw', fields, { login: true })
  if (!object?.data) throw noAnswer()
  const { num, usedNum, info, item } = object.data
  const blankLines = pageId === WECOM_GRID ? [info] : [info, '继续加油哦！']
  return {
    page: { ...page, luck_num: num, usedNum },
    cell: Number(item) - 1,
    lines: Number(item) === Number(page.no_luckdraw_index) ? blankLines : ['恭喜您获得', info],
  }
}

/** `follows` is an optional step before `start`. `page` takes the chances that a draw leaves. */
export function useGridDraw(pageId: string, page: Ref<GridPage>) {
  const result = shallowRef<DrawResult>()

  const draw = oneAttempt(async ({ whileOpen }) => {
    try {
      result.value = await whileOpen(drawPrize(pageId, page.value))
      page.value = result.value.page
    } catch (error) {
      toastFailure(error)
    }
  })
  const start = () => (draw.isRunning ? showPrompt.LUMOshowToast('抽奖进行中，请稍后~~') : draw())

  return { result, start, follows: useFollowGate(askToFollow) }
}
