import { computed } from 'vue'
import { selectSession, type Session } from '@/common/campaigns/flashSessions'
import { useCountdown } from '@/common/page/countdown'
import { showPrompt } from '@/common/prompts/showPrompt'
import type { Query } from '@/host'
import { useFlashTopic } from './useFlashTopic'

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
    select: ({ sessions }, before) => takeLinked(sessions) ?? selectSession(sessions, before),
  })
  const next = computed(() => loader.topic.data.value?.sessions.find(({ phase }) => phase === 'coming'))
  const { left } = useCountdown(() => next.value?.startsAt, { now: () => Date.now(), onEnd: loader.onCountdownEnd })

  return { loader, next, left }
}
