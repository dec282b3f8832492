import { hasOpenPopup } from '@/host'
import { showPrompt } from './showPrompt'

/**
 * Whether a pop-up that the shopper didn't ask for may open: not over another one, nor while something is in work, such
 * as a poster. Ask when it is about to show.
 */
export const mayPrompt = () => !hasOpenPopup() && !showPrompt.isMasked()
