import type { ObjectDirective } from 'vue'

/** Vant gives the buttons of its stepper no names: `<Stepper v-stepper-names />`. */
export const vStepperNames: ObjectDirective<HTMLElement> = {
  mounted(stepper) {
    stepper.querySelector('.van-stepper__minus')?.setAttribute('aria-label', '减少数量')
    stepper.querySelector('.van-stepper__plus')?.setAttribute('aria-label', '增加数量')
    const amount = stepper.querySelector('input')!
    amount.setAttribute('aria-label', '数量')
    // An amount that only the buttons change drops the focus at once: the tab key passes it by.
    if (amount.readOnly) amount.tabIndex = -1
  },
}
