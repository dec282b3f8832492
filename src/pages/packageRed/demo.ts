/*
 * Lists the folder's two page paths in a table checked against `Demos`.
 */
import type { Demos } from '@/host'

export default { 'pages/index': '', 'pages/rule': '' } satisfies Demos
