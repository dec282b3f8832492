/*
 * Gives the query string with which `MaxProduct` opens as a demo.
 */
import type { Demos } from '@/host'

export default {
  MaxProduct: 'rfid=78',
} satisfies Demos
