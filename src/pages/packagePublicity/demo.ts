/*
 * Lists the gift card page for the host's demos.
 */
import type { Demos } from '@/host'

export default { 'pages/giftCards': '' } satisfies Demos
