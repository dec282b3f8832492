/*
 * Loads the steps of a member's invite task, starts the task and pays out its steps. load reads
 * the stored membership and asks the server for the steps; start has the server open the task and
 * then rereads the stored membership, from which canStart follows; payOut marks the paid step in
 * the local list. load and payOut share startRequest, so a list requested before a payment cannot
 * replace the marked one.
 */
import { computed, ref, shallowRef } from 'vue'
import { loginRequest } from '@/common/member/loginRequest'
import { memberAPI, type VipTaskStep } from '@/common/member/memberAPI'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { failedWith, ignoreFailure, toastFailure } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { TimeToTimestampConversion } from '@/common/values/dates'
import { listOf } from '@/common/values/listOf'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { storedMember, storeMembership } from './membership'

/**
 * isMeet decides first, and a value other than Y or N counts as a fault. Only for Y does
 * processStatus tell a paid step from one that can be claimed.
 */
export function stepState({ isMeet, processStatus }: VipTaskStep) {
  if (isMeet === 'N') return '未完成'
  if (isMeet !== 'Y') return '领取异常'
  return processStatus === 'Y' ? '已领取' : '可领取'
}

const showResult = (message: string) => void showPrompt.confirm({ message, cancelText: '' })

async function startTask() {
  // Read before the request, so the reply is stored with the ID of the member who asked, even if
  // the login changes meanwhile.
  const memberId = localStore.getMemberID()
  // The second function tells whether the task is open after all: it refreshes the member record
  // and reads the flag there.
  const reply = await ensureDone(memberAPI.vipOpenTask({ loading: true }), async () => {
    await loginRequest.findMemberDetail()
    return storedMember().vipObject?.isInviteForderTask === 'Y'
  })
  if (reply?.object) storeMembership(memberId, reply.object)
}

/** The time-limited task: each step pays a red packet once enough invited friends have ordered. */
export function useInviteTask() {
  const membership = shallowRef(storedMember().vipObject)
  const steps = ref<VipTaskStep[]>([])
  const friendCount = ref(0)
  const isAskingToStart = ref(false)
  const canStart = computed(() => membership.value?.isInviteForderTask === 'N')
  const startRequest = newestOnly()

  function hasEnded() {
    const { isInviteForderTask, inviteForderTaskEndtime } = membership.value ?? {}
    // Written as a negated `>` so that an end time that converts to NaN counts as ended.
    return isInviteForderTask === 'Y' && !(TimeToTimestampConversion(String(inviteForderTaskEndtime)) > serverNow())
  }

  async function load() {
    // Taken before the early return, so an ended task also outdates a request that is still
    // running.
    const isNewest = startRequest()
    membership.value = storedMember().vipObject
    if (hasEnded()) return void (steps.value = [])
    try {
      const { object } = await memberAPI.vipTask()
      if (!isNewest()) return
      steps.value = listOf(object?.list)
      friendCount.value = object?.memberFirstOrderNum ?? 0
    } catch (error) {
      ignoreFailure(error)
      showPrompt.LUMOshowToast('请求失败')
    }
  }

  const start = oneAttempt(async () => {
    try {
      await startTask()
      membership.value = storedMember().vipObject
      isAskingToStart.value = false
      showPrompt.LUMOshowToast('任务开启成功！')
    } catch (error) {
      toastFailure(error, '发生异常，请重新尝试！')
    }
  })

  const payOut = oneAttempt(async ({ whileOpen }, { confId }: VipTaskStep) => {
    try {
      const result = await whileOpen(memberAPI.vipTransfers(confId, { loading: true }))
      // An empty answer does not tell whether the step was paid, so the steps are loaded again.
      if (!result) return await load()
      if (result.processStatus !== 'Y') return showResult(result.sendDesc || '领取失败')
      // A list that was requested before the payment must not offer the step again.
      startRequest()
      steps.value = steps.value.map((step) => (step.confId === confId ? { ...step, processStatus: 'Y' } : step))
      showResult('领取成功')
    } catch (error) {
      await whileOpen()
      // The red packet may have been paid: the steps tell, and must not offer it again.
      if (failedWith(error, 'no answer')) await whileOpen(load())
      // load handles its own errors, so if the reload fails too, the old steps remain and the
      // failure is shown.
      const isPaid = steps.value.some((step) => step.confId === confId && step.processStatus === 'Y')
      if (isPaid) showResult('领取成功')
      else toastFailure(error, '未知错误，请稍后再试！')
    }
  })

  return { steps, friendCount, canStart, isAskingToStart, load, start, payOut }
}
