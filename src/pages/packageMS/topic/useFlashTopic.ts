import { computed, shallowRef, watch } from 'vue'
import type { FlashGoods, FlashTopic, ListLimit } from '@/common/campaigns/calls'
import { findFlashItems, findFlashTopic, toggleReminder } from '@/common/campaigns/flashSale'
import { isOutdated, itemStateOf, readSession, type Session } from '@/common/campaigns/flashSessions'
import { rememberGoods } from '@/common/goods/knownGoods'
import { schemeHandler } from '@/common/links/schemeHandler'
import { useLoading } from '@/common/page/loading'
import { currentMemberId, NotFoundError } from '@/common/page/loadState'
import { serverNow } from '@/common/storage/localStore'
import { util } from '@/common/util'
import { pictureAt } from '@/common/values/pictureSize'
import { oneForEach } from '@/common/waiting/oneForEach'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { currentPage, host, onShow, writeQuery, type Query } from '@/host'

type LoadedTopic = FlashTopic & { sessions: Session[] }
export type TopicLoader = ReturnType<typeof useFlashTopic>

interface Options {
  /**
   * The session to show after each load of the topic. `isChosen`: the shopper stays on `before`, which was tapped during
   * the load, or which the reason for the load doesn't concern.
   */
  select: (topic: LoadedTopic, before: Session | undefined, isChosen: boolean) => Session | undefined
  isCustom?: boolean
}

const fallbackText = '访问异常,请重新加载'

const limitOf = ({ listNum, isRefresh }: Query): ListLimit =>
  Number(listNum) > 0 && isRefresh === 'Y' ? { listNum, isRefresh } : {}

/** A flash topic with its selected session and that session's items. It loads at each show. */
export function useFlashTopic(query: Query, { select, isCustom = false }: Options) {
  const page = currentPage()
  const session = shallowRef<Session>()
  let pendingLoads = 0
  let isChosen = false

  async function findTopic(): Promise<LoadedTopic> {
    if (!query.c) throw new NotFoundError('访问异常,请重新打开秒杀页面！')
    const found = await findFlashTopic(query.c, limitOf(query))
    return { ...found, sessions: found.flashList.map((hours) => readSession(hours, serverNow())) }
  }

  const topic = useLoading(findTopic, {
    fallbackText,
    onLoaded(loaded) {
      if (page && loaded.title) host.setTitle(page, loaded.title)
      void show(select(loaded, session.value, isChosen))
    },
  })

  async function findItems() {
    if (!session.value) return { itemList: [], bannerImg: '' }
    return findFlashItems(session.value.id, { ...limitOf(query), memberId: currentMemberId() || undefined })
  }

  const list = useLoading(findItems, { fallbackText })
  const items = computed(() => list.data.value?.itemList ?? [])

  /** Items never stay under another session's tab. */
  function show(next: Session | undefined) {
    const isSame = next?.id === session.value?.id
    session.value = next
    return isSame ? list.load() : list.loadAnew()
  }

  function choose(next: Session | undefined) {
    isChosen = true
    return show(next)
  }

  async function loadTopic(keepsSession: boolean) {
    isChosen = keepsSession
    pendingLoads++
    await topic.load()
    pendingLoads--
  }
  const load = () => loadTopic(false)

  const sessions = computed(() => topic.data.value?.sessions ?? [])
  const { isOnTop } = usePagePresence()

  function reloadOutdated() {
    // A load that is under way reads the clock when its reply arrives, and each show of the page loads anyway.
    if (pendingLoads || !isOnTop()) return
    // The end of another session takes nobody away from the one selected.
    const next = sessions.value.find(({ phase }) => phase === 'coming')
    void loadTopic(![next, session.value].some((one) => one && isOutdated(one)))
  }
  watch(
    () => sessions.value.some(isOutdated),
    (hasChanged) => hasChanged && reloadOutdated(),
  )

  function openItem({ defaultSkuId: c, productTitle, productImg, price }: FlashGoods) {
    rememberGoods({ code: String(c), title: productTitle, picture: pictureAt(productImg), price })
    schemeHandler.gotoPage(
      `/pages/packageMS/pages/msDetailPage?${writeQuery(isCustom ? { type: 'activity', c } : { c })}`,
    )
  }

  const keyOf = ({ id }: FlashGoods) => String(id)

  const remind = oneForEach(keyOf, async (item: FlashGoods) => {
    const before = item.isRemind === 'Y' ? String(item.remindId ?? '') : ''
    const subject = { item, startTime: session.value!.startTime, topicTitle: topic.data.value?.title }
    const remindId = await toggleReminder(subject, before, { loading: !isCustom })
    if (remindId === before || !list.data.value) return
    const reminder = { remindId, isRemind: remindId ? 'Y' : 'N' }
    const itemList = items.value.map((one) => (keyOf(one) === keyOf(item) ? { ...one, ...reminder } : one))
    list.data.value = { ...list.data.value, itemList }
  })

  function act(item: FlashGoods) {
    const state = itemStateOf(session.value!, item)
    if (state === 'coming' || state === 'reminded') void remind(item)
    if (state === 'inStock' || state === 'scarce') openItem(item)
  }

  // Otherwise the second half of a double tap would cancel the reminder that the first has set.
  const tapGuard = { noClick: true }
  const tapButton = (item: FlashGoods) => util.noMultipleClicks(tapGuard, () => act(item))

  onShow(load)

  return { topic, sessions, session, list, items, load, choose, openItem, tapButton }
}
