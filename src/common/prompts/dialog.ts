import { closeDialog, showDialog } from 'vant'
import { host } from '@/host'
import { closeWithPage } from './closeWithPage'
import type { Page } from './whenLeft'

export interface Question<Unanswered = boolean> {
  title?: string
  message?: string
  confirmText?: string
  /** An empty text leaves one button. */
  cancelText?: string
  /** Draws the confirm button in red, for an action that cannot be undone. */
  isDestructive?: boolean
  /** The result when the shopper presses back or leaves the page. Defaults to false; null differs from both answers. */
  unanswered?: Unanswered
  /** Closes the dialog unanswered, when there is nothing left to ask. */
  signal?: AbortSignal
}

function ask<Unanswered>(question: Question<Unanswered>, page?: Page) {
  const { title, message, confirmText = '确定', cancelText = '取消', unanswered = false, signal } = question
  // The shopper left the page while the dialog was queued.
  if (host.pages.at(-1) !== page || signal?.aborted) return unanswered

  return new Promise<boolean | Unanswered>((resolve) => {
    function close() {
      closeDialog()
      answer(unanswered)
    }
    const release = closeWithPage(page, close)
    signal?.addEventListener('abort', close)
    function answer(isConfirmed: boolean | Unanswered) {
      release()
      signal?.removeEventListener('abort', close)
      resolve(isConfirmed)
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

let last: Promise<unknown> = Promise.resolve()
/** The questions that are open or queued. */
const waiting = new Set<string>()

/**
 * Dialogs are queued and shown one at a time, each only on the page that asked for it. The same question is not queued
 * again, for example by a double tap: the second one counts as unanswered, at once. A caller that acts on a "no" as well
 * needs a latch.
 */
export function confirm<Unanswered>(question: Question<Unanswered>, page = host.pages.at(-1)) {
  const { title, message, unanswered = false } = question
  const name = JSON.stringify([page?.id, title, message])
  if (waiting.has(name)) return unanswered
  waiting.add(name)
  const answer = last.then(() => ask(question, page)).finally(() => waiting.delete(name))
  last = answer
  return answer
}
