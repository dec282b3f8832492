import { computed } from 'vue'
import { selectSession, type Session } from '@/common/campaigns/flashSessions'
import { useCountdown } from '@/common/page/countdown'
import { showPrompt } from '@/common/prompts/showPrompt'
import type { Query } from '@/host'
import { useFlashTopic } from './useFlashTopic'

/** The next moment at which a session starts or ends. */
const nextChange = (sessions: Session[]) =>
  sessions
    .filter(({ phase }) => phase !== 'ended')
    .map(({ phase, startsAt, endsAt }) => (phase === 'running' ? endsAt : startsAt))
    .toSorted((first, second) => first - second)[0]

/** A topic with all its sessions in a strip, and a countdown to the next start. */
export function useSessionsTopic(query: Query) {
  let linkedIndex = Number(query.selectI || -1)

  /** The link's `selectI` counts for the first load only. */
  function takeLinked(sessions: Session[]) {
    if (!sessions.length) return
    const linked = sessions[linkedIndex]
    if (linkedIndex >= sessions.length) showPrompt.LUMOshowToast('访问异常,请重新打开秒杀页面！')
    linkedIndex = -1
    return linked
  }

  const loader = useFlashTopic(query, {
    select({ sessions }, before, isChosen) {
      const chosen = isChosen && sessions.find(({ id }) => id === before?.id)
      return chosen || (takeLinked(sessions) ?? selectSession(sessions, before))
    },
  })
  const next = computed(() => loader.sessions.value.find(({ phase }) => phase === 'coming'))
  const { left } = useCountdown(() => next.value?.startsAt)
  // At its end the loader notices what has changed.
  useCountdown(() => nextChange(loader.sessions.value))

  return { loader, next, left }
}
