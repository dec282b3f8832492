import { watch } from 'vue'
import { host } from '@/host'

export type Page = (typeof host.pages)[number]

/**
 * Runs when the page stops being the top one. Unlike `onHide`, it ignores the app's way into the background, and notices
 * a page that closes there. Returns a function that ends this.
 */
export const whenLeft = (page: Page, run: () => void) => watch(() => host.pages.at(-1) === page, run, { flush: 'sync' })
