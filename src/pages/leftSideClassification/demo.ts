/*
 * Registers both pages of this folder as demos.
 */
import type { Demos } from '@/host'

export default {
  leftSideClassification_two: '',
  leftSideClassification_twelve: '',
} satisfies Demos
