import type { TextView } from './painting'

/** Cut after the second decimal, never rounded. */
const trimPosterCents = (price: string) => price.replace(/(\d+\.\d\d)\d+/, '$1')

/** "89.00" gives 89 alone, "9.9" gives 9 and ".9". */
function splitPosterPrice(price: string | number) {
  const [yuan = '', decimals = ''] = trimPosterCents(String(price)).split('.')
  return { yuan, decimals: decimals && decimals !== '00' ? `.${decimals}` : '' }
}

export function posterPriceText(price: string | number) {
  const { yuan, decimals } = splitPosterPrice(price)
  return yuan + decimals
}

/** Currency sign, yuan and decimals on one line. `size` is the font size of the yuan. */
export function priceViews(price: string | number, place: { left: number; top: number; size: number; color: string }) {
  const { left, top, size, color } = place
  const { yuan, decimals } = splitPosterPrice(price)
  const view = { type: 'text', top, color, isPrice: true, bolder: true } as const
  const small = Math.round(size * 0.6)
  const views: TextView[] = [
    // Offset downwards, so that all three parts share a baseline.
    { ...view, content: '￥', left, top: top + (size - small) * 0.88, fontSize: small },
    { ...view, content: yuan, left: size * 0.04, fontSize: size, isNext: true },
  ]
  if (decimals) views.push({ ...view, content: decimals, left: 0, fontSize: small, isNext: true })
  return views
}
