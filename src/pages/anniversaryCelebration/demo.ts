/*
 * Lists the three anniversary pages as demos, checked against `Demos`.
 */
import type { Demos } from '@/host'

export default { decennialHomePage: '', signIn: '', participationRecord: '' } satisfies Demos
