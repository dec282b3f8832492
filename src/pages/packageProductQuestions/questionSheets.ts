import { ref } from 'vue'
import { questionAPI } from '@/common/goods/questionAPI'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { failureText } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'

export const PAGE_SIZE = 20
const MIN_LENGTH = 6

/** Posts a question or an answer. A refusal leaves its sheet open, with what was written. */
export const usePosting = (send: (text: string) => Promise<unknown>, onPosted: () => unknown) =>
  oneAttempt(async ({ whileOpen }, text: string) => {
    if (!requireLogin()) return
    if (text.trim().length < MIN_LENGTH) return showPrompt.LUMOshowToast('问答最少需要5个字以上哦!')
    try {
      await send(text)
    } catch (error) {
      await whileOpen()
      const message = failureText(error, '')
      if (message) void showPrompt.confirm({ message, confirmText: '知道了', cancelText: '' })
      else showPrompt.LUMOshowToast('提交异常，请重新提交')
      return
    }
    await whileOpen()
    await onPosted()
  })

/** The service may trim what it stores. */
export const isSameText = (one: string, other: string) => one.trim() === other.trim()

async function wasAsked(code: string, text: string) {
  const newest = await questionAPI.questionsGetByMemberId(1, PAGE_SIZE)
  return newest.some(({ originalSCode, question }) => originalSCode === code && isSameText(question, text))
}

/** The sheet for a new question about a product, and the service QR code that follows it. */
export function useAsking(code: string, onPosted: () => unknown) {
  const isAsking = ref(false)
  const isCodeShown = ref(false)
  const ask = usePosting(
    (text) => ensureDone(questionAPI.addQuestion(code, text), () => wasAsked(code, text)),
    () => {
      isAsking.value = false
      isCodeShown.value = true
      return onPosted()
    },
  )
  return { isAsking, isCodeShown, ask }
}

/** The ids of the questions that show all their answers. They stay unfolded while the list grows under the reader. */
export function useUnfolded() {
  const unfolded = ref(new Set<string>())
  const fold = (id: string) => void (unfolded.value.delete(id) || unfolded.value.add(id))
  return { unfolded, fold }
}
