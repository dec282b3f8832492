/*
 * Reduces a topic's sessions to a few tabs and keeps tab and session in step. `useFlashTopic`
 * loads the topic and calls `select`, which picks the session whose items it then loads;
 * `chooseTab` changes both later. `tabIndex` must match the loader's session after either path.
 */
import { computed, ref, watch } from 'vue'
import { isOutdated, tabsOf } from '@/common/campaigns/flashSessions'
import { schemeHandler } from '@/common/links/schemeHandler'
import { useCountdown } from '@/common/page/countdown'
import { pictureAt } from '@/common/values/pictureSize'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { writeQuery, type Query } from '@/host'
import { useFlashTopic } from './useFlashTopic'

const CURRENT_TAB = 1

/** A custom topic with its two or three tabs, and a countdown for the selected one. */
export function useCustomTopic(query: Query) {
  const tabIndex = ref(CURRENT_TAB)
  /** Empty until a list names one. */
  const banner = ref('')

  // Each load of such a topic asks for this move, so a repeat must not start a second one.
  const openSessionsPage = oneAttempt(({ leave }) =>
    leave(() => schemeHandler.gotoPage(`./msIndexPage?${writeQuery({ jump: 'redirectTo', c: query.c })}`)),
  )

  const loader = useFlashTopic(query, {
    isCustom: true,
    select({ flashType, sessions }, _, isChosen) {
      // Returns undefined, for which the loader shows an empty list.
      if (flashType !== 'CUSTOM') return void openSessionsPage()
      const loaded = tabsOf(sessions)
      // A new load can have fewer tabs: with index 2 selected and two tabs left, the selection
      // falls back to 1.
      if (!isChosen || !loaded[tabIndex.value]) tabIndex.value = CURRENT_TAB
      return loaded[tabIndex.value]!.session
    },
  })
  const tabs = computed(() => tabsOf(loader.sessions.value))

  watch(loader.list.data, (list) => list?.bannerImg && (banner.value = pictureAt(list.bannerImg)))

  function chooseTab(index: number) {
    const { session } = tabs.value[index]!
    // Only the selected tab has a countdown, so this one's session may have started or ended unnoticed.
    if (session && isOutdated(session)) return loader.load()
    // Not reached for an outdated session, whose reload puts the selection back to `CURRENT_TAB`.
    tabIndex.value = index
    return loader.choose(session)
  }

  const target = computed(() => {
    const session = loader.session.value
    if (session?.phase === 'running') return { label: '距结束：', time: session.endsAt }
    return session?.phase === 'coming' ? { label: '距开始：', time: session.startsAt } : undefined
  })
  const { boxes } = useCountdown(() => target.value?.time)
  const countdown = computed(() => target.value && { label: target.value.label, parts: boxes.value })

  return { loader, tabs, tabIndex, chooseTab, banner, countdown }
}
