/*
 * Opens the shopping card page, which takes no query.
 */
import type { Demos } from '@/host'

export default {
  'pages/exclusiveActivity': '',
} satisfies Demos
