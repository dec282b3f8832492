import { closeDialog, showDialog } from 'vant'
import { addHook, host } from '@/host'

export interface Question {
  title?: string
  message?: string
  confirmText?: string
  /** An empty text leaves one button. */
  cancelText?: string
  /** Draws the confirm button in red, for an action that cannot be undone. */
  isDestructive?: boolean
  /** The result when the shopper presses back or leaves the page. Defaults to false. */
  unanswered?: boolean
}

type Page = (typeof host.pages)[number]

function ask(question: Question, page?: Page) {
  const { title, message, confirmText = '确定', cancelText = '取消', unanswered = false } = question
  // The shopper left the page while the dialog was queued.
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
        // Putting the app in the background also hides the page; the dialog stays open then.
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
      confirmButtonColor: question.isDestructive ? 'var(--red-ink)' : undefined,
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

/** Dialogs are queued and shown one at a time, each only on the page that asked for it. */
export function confirm(question: Question, page = host.pages.at(-1)) {
  last = last.then(() => ask(question, page))
  return last
}
