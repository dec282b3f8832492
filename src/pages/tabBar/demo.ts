/*
 * Gives five pages a string each; `satisfies` checks them against `Demos`.
 */
import type { Demos } from '@/host'

export default {
  homePages: '',
  classifyPages: '',
  shoppingCardZone: '',
  shoppingCartPages: '',
  myPages: '',
} satisfies Demos
