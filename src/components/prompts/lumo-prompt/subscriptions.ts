import { defineComponent } from 'vue'

/** Message subscriptions exist only in the mini program, so their guides and badge render nothing here. */
const nothing = defineComponent({ inheritAttrs: false, render: () => null })

export { nothing as punchCard, nothing as subscribeTips, nothing as subscriptionGuidelines }
