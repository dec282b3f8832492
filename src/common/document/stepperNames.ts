import type { ObjectDirective } from 'vue'

/** Gives the buttons of Vant's stepper accessible names: `<Stepper v-stepper-names />`. */
export const vStepperNames: ObjectDirective<HTMLElement> = {
  mounted(stepper) {
    stepper.querySelector('.van-stepper__minus')?.setAttribute('aria-label', '减少数量')
    stepper.querySelector('.van-stepper__plus')?.setAttribute('aria-label', '增加数量')
    const amount = stepper.querySelector('input')!
    amount.setAttribute('aria-label', '数量')
    // A read-only input blurs itself on focus, so the tab key skips it.
    if (amount.readOnly) amount.tabIndex = -1
  },
}
