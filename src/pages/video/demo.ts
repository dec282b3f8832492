/*
 * Holds the demo query for each of the two pages.
 */
import type { Demos } from '@/host'

export default {
  videoDisplay: '',
  showImage: '',
} satisfies Demos
