import { isFirstScreenShown } from '@/host'

/** About one screen. */
let places = 12

/**
 * Ask once for each picture, in the page's order. The first ones of a campaign that was opened by a link must not be
 * lazy: they then load without waiting for a layout, and the rest of the page waits for them.
 */
export const takeFirstPlace = () => !isFirstScreenShown.value && places-- > 0
