/*
 * Notes on the top page's context where the shopper last clicked, through a listener that lives as
 * long as its element.
 */
import type { Directive } from 'vue'
import { host } from './host'

/**
 * `currentTarget` is the element with the directive, even if the click hit a child. Without a
 * location, the former one stays.
 */
const remember = ({ currentTarget }: Event) => {
  const place = (currentTarget as HTMLElement).dataset.lumoClickLoc
  const page = host.pages.at(-1)
  if (place && page) page.context.pageDataClickLocation = place
}

/** `v-track-click data-lumo-click-loc="2-1"`: records the click location on the page before click handlers run. */
export const trackClick: Directive<HTMLElement> = {
  mounted: (element) => element.addEventListener('click', remember, { capture: true }),
  // Removal needs the same function and `capture` value as in `mounted`.
  unmounted: (element) => element.removeEventListener('click', remember, { capture: true }),
}

declare module 'vue' {
  interface GlobalDirectives {
    vTrackClick: typeof trackClick
  }
}
