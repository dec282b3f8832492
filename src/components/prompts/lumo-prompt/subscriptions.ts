import { defineComponent } from 'vue'

/** Message subscriptions and the claim of free 福豆 exist only in the mini program, so their prompts render nothing here. */
const nothing = defineComponent({ inheritAttrs: false, render: () => null })

export {
  nothing as getBeansFreeImage,
  nothing as open_setting_view,
  nothing as punchCard,
  nothing as subscribeTips,
  nothing as subscriptionGuidelines,
}
