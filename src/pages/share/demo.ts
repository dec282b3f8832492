/*
 * Holds a sample query string for each share page.
 */
import type { Demos } from '@/host'

export default {
  shareTransitPages: '',
  judgeNew: '',
  gzhTagSkip: 'tag=LD6T01',
} satisfies Demos
