import type { ObjectDirective } from 'vue'

/** Vant gives the buttons of its stepper no names: `<Stepper v-stepper-names />`. */
export const vStepperNames: ObjectDirective<HTMLElement> = {
  mounted(stepper) {
    stepper.querySelector('.van-stepper__minus')?.setAttribute('aria-label', '减少数量')
    stepper.querySelector('.van-stepper__plus')?.setAttribute('aria-label', '增加数量')
    stepper.querySelector('input')?.setAttribute('aria-label', '数量')
  },
}
