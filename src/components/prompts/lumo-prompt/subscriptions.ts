import { defineComponent } from 'vue'

/** Messages are subscribed to in the mini program only: here their guides and badge show nothing. */
const nothing = defineComponent({ inheritAttrs: false, render: () => null })

export { nothing as punchCard, nothing as subscribeTips, nothing as subscriptionGuidelines }
