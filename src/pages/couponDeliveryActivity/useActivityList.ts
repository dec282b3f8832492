/*
 * Loads the awards of an activity and takes a member from a chosen award to the page that launches
 * it. `findActivity` turns the reply into items or a notice, and `useActivityList` loads again
 * whenever the page is shown. `choose` passes login, mobile number and the check for following the
 * account, in that order, before it leaves. Notices from the load and the request to follow share
 * one prompt.
 */
import { shallowRef } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { requireLogin } from '@/common/member/loginRequest'
import { followsOfficialAccount } from '@/common/member/verify'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, ignoreFailure, request, toastFailure } from '@/common/server/request'
import { useShare } from '@/common/share/useShare'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { oneTrip } from '@/common/waiting/oneTrip'
import { onShow, writeQuery, type Query } from '@/host'
import { artworkOf, keepActivityCode, resultOf } from './activity'
import { launchAward } from './awards'
import { launchPage } from './invitationLink'
import { followFirst, outsidePeriod, type Prompt } from './prompts'

async function findActivity(actCode: string) {
  if (!actCode) throw new NotFoundError('缺少必要参数')
  const { code, record } = resultOf(await request.LumoRequest('ACT/act/index/getItems', { actCode }))
  const notice = outsidePeriod[code]
  // Outside its period an activity is still a valid result, even if the reply lacks an id, so only
  // a missing activity without a notice is an error.
  if (!notice && !record.actId) throw new NotFoundError(record.message || '活动不存在')
  // A notice empties the list, so nothing can be chosen from an activity that has not begun or is
  // over.
  const items = listOf(notice ? [] : record.itemList).map((item) => ({
    actId: String(record.actId),
    itemId: String(item.id),
    award: launchAward(item),
    needed: item.helpNum,
  }))
  return { ...artworkOf(record.actShare), items, notice }
}

type Item = Awaited<ReturnType<typeof findActivity>>['items'][number]

/** A check that breaks down lets the member through. Rejects only if the member could not be identified. */
async function mayTakePart() {
  const hideLoading = showPrompt.showLoading('请稍候...')
  try {
    return await followsOfficialAccount(true)
  } catch (error) {
    // A refusal without a reply goes on to `choose`, which shows it as a toast. Other failures,
    // such as a lost network, end in true.
    if (failedWith(error, 'refused') && !error.reply) throw error
    ignoreFailure(error)
    return true
  } finally {
    hideLoading()
  }
}

/** The awards of an invitation activity; choosing one opens the page that launches it. */
export function useActivityList(query: Query) {
  const actCode = keepActivityCode(query.actCode)
  const prompt = shallowRef<Prompt>()

  /** A reply without awards keeps those that are shown. */
  async function find(): ReturnType<typeof findActivity> {
    const found = await findActivity(actCode)
    return found.items.length || found.notice ? found : { ...found, items: activity.data.value?.items ?? [] }
  }

  const activity = useLoading(find, {
    keepsContent: true,
    isPublic: true,
    // A load without a notice leaves the current prompt alone, for example the request to follow
    // the account.
    onLoaded: ({ notice }) => void (prompt.value = notice ?? prompt.value),
  })
  onShow(activity.load)

  useShare(() => {
    // Sharing also works before the first load has finished, with the artwork for no activity.
    const { shareTitle, sharePicture } = activity.data.value ?? artworkOf(undefined)
    return { title: shareTitle, imageUrl: sharePicture, query: writeQuery({ actCode }) }
  })

  const choose = oneTrip(async ({ whileOpen, leave }, item: Item) => {
    if (!requireLogin()) return
    if (!localStore.getMobileNumber()) return showPrompt.LUMOshowToast('请先绑定手机号再参与活动')
    try {
      // Only a definite false asks the member to follow; the launch page is then not opened.
      if (!(await whileOpen(mayTakePart()))) return void (prompt.value = followFirst)
    } catch (error) {
      return toastFailure(error)
    }
    return leave(() => schemeHandler.gotoPage(launchPage(item, actCode)))
  })

  return { actCode, activity, prompt, choose }
}
