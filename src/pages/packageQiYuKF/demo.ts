/*
 * Lists the two transit pages for the host's demos.
 */
import type { Demos } from '@/host'

export default {
  'pages/qiyuKFPage': '',
  'pages/xcxZBPage': '',
} satisfies Demos
