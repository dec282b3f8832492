/*
 * Turns small tables into prompt components that share one card and differ in texts, pictures and
 * event names. A click travels from PromptCard through its onClose, onAnswer or onTap listener to
 * the event that the table names, and the page that opened the prompt acts on it. The components
 * hold no state: the page opens and closes them through the property named in show.
 */
import { defineComponent, h, type SetupContext } from 'vue'
import gift from '@/static/campaign/gift.webp'
import message from '@/static/campaign/message.webp'
import review from '@/static/campaign/review.webp'
import PromptCard from './prompt-card.vue'

interface Prompt<Show extends string, Event extends string> {
  /** Name of the property that opens the prompt. */
  show: Show
  /** Event of the close button. */
  close: Event
  /** Event of a tap anywhere on the card; it follows the button's own event. */
  tap?: Event
  title: string
  lines?: string[]
  picture?: string
  answers: { text: string; answer: Event }[]
  closeAt?: 'corner' | 'below'
  ignoresMask?: boolean
}

/** Builds a prompt component that only emits events, under the given names. The page handles them. */
function prompt<const Show extends string, const Event extends string>(table: Prompt<Show, Event>) {
  // These three are names for the wrapper; everything else in the table goes to PromptCard
  // unchanged.
  const { show, close, tap, ...card } = table
  // Names may repeat, as in balance_hint, where closing and answering raise the same event, so the
  // Set below removes duplicates.
  const events = [close, ...(tap ? [tap] : []), ...card.answers.map(({ answer }) => answer)]
  return defineComponent(
    (props: { [name in Show]?: boolean }, { emit }: SetupContext<Record<Event, (value: true) => void>>) => {
      const raise = emit as (event: Event, value: true) => void
      // Reads props[show] inside the render function, so that the card follows the property; read
      // outside, it would keep its first value.
      return () =>
        h(PromptCard<Event>, {
          ...card,
          show: props[show],
          onClose: () => raise(close, true),
          // An answer with the same name as tap is left to onTap, which runs for the same click;
          // otherwise 去看看 would raise jump_newPeoplePrompt twice.
          onAnswer: (answer: Event) => answer !== tap && raise(answer, true),
          onTap: () => tap && raise(tap, true),
        })
    },
    { props: [show], emits: [...new Set(events)] as never, inheritAttrs: false },
  )
}

/**
 * jumpCommentHint follows 取消 as well as 确定, so that event alone does not tell which was chosen.
 */
export const messageNotifications = prompt({
  show: 'show_commentHint',
  close: 'clickShutDownCommentHint',
  tap: 'jumpCommentHint',
  title: '订阅小程序消息通知',
  lines: ['实时知晓订单发货消息', '还可以优先知晓商品营销降价通知哦'],
  answers: [
    { text: '取消', answer: 'clickShutDownCommentHint' },
    { text: '确定', answer: 'click_confirm' },
  ],
  ignoresMask: true,
})

export const balance_hint = prompt({
  show: 'ShowBounced',
  close: 'ClickShutDownBounced',
  title: '温馨提示',
  lines: ['尊敬的用户，余额仅限一般贸易（国内仓）商品使用，不支持跨境商品支付，且充值后的余额不支持退回，请知晓'],
  answers: [{ text: '我知道了', answer: 'ClickShutDownBounced' }],
})

export const newPeoplePrompt = prompt({
  show: 'show_newPeoplePrompt',
  close: 'close_newPeoplePrompt',
  tap: 'jump_newPeoplePrompt',
  title: '新人专区',
  lines: ['新人优惠券和好价商品都在这里'],
  picture: gift,
  answers: [{ text: '去看看', answer: 'jump_newPeoplePrompt' }],
  closeAt: 'below',
})

/**
 * Opens through the same property name as newPeoplePrompt but raises its own events. Without tap,
 * a click beside the buttons raises nothing.
 */
export const subscribePrompt = prompt({
  show: 'show_newPeoplePrompt',
  close: 'close_subscribePrompt',
  title: '订阅消息通知',
  picture: message,
  answers: [{ text: '去订阅', answer: 'jump_subscribePrompt' }],
  ignoresMask: true,
})

export const commentHint = prompt({
  show: 'show_commentHint',
  close: 'clickShutDownCommentHint',
  tap: 'jumpCommentHint',
  title: '您有订单待评价',
  picture: review,
  answers: [{ text: '去评价', answer: 'click_subscription' }],
  closeAt: 'below',
  ignoresMask: true,
})
