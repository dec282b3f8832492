import { closeDialog, showDialog } from 'vant'
import { addHook, host } from '@/host'

export interface Question {
  title?: string
  message?: string
  confirmText?: string
  /** An empty text leaves one button. */
  cancelText?: string
  /** What the phone's back and leaving the page stand for; a no unless given. */
  unanswered?: boolean
}

type Page = (typeof host.pages)[number]

function ask(question: Question, page?: Page) {
  const { title, message, confirmText = '确定', cancelText = '取消', unanswered = false } = question
  // While the question waited for its turn the shopper went elsewhere.
  if (host.pages.at(-1) !== page) return unanswered

  return new Promise<boolean>((resolve) => {
    const hooks: (() => unknown)[] = []
    function answer(isConfirmed: boolean) {
      for (const remove of hooks) remove()
      resolve(isConfirmed)
    }
    function dismiss() {
      closeDialog()
      answer(unanswered)
      return true
    }
    if (page) {
      hooks.push(
        addHook(page, 'backPress', dismiss),
        // The app in the background hides the page too; then the question stays.
        addHook(page, 'hide', () => host.pages.at(-1) !== page && dismiss()),
      )
    }
    // Vant puts the title's text into `aria-labelledby`, which expects an id.
    const named = { 'aria-labelledby': undefined, 'aria-label': title || message }
    showDialog({
      ...named,
      title,
      message,
      confirmButtonText: confirmText,
      cancelButtonText: cancelText,
      showCancelButton: cancelText !== '',
      closeOnPopstate: false,
    }).then(
      () => answer(true),
      () => answer(false),
    )
  })
}

let last: Promise<boolean> = Promise.resolve(false)

/** Questions are asked one after the other. */
export function confirm(question: Question) {
  const page = host.pages.at(-1)
  last = last.then(() => ask(question, page))
  return last
}
