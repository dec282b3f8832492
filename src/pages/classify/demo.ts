/*
 * Lists the category page as a demo, checked against `Demos`.
 */
import type { Demos } from '@/host'

export default {
  classifyPages: '',
} satisfies Demos
