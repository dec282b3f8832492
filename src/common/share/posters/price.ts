import type { TextView } from './painting'

/** Cut after the second decimal, never rounded. */
const trimPosterCents = (price: string) => price.replace(/(\d+\.\d\d)\d+/, '$1')

/** "89.00" gives 89 alone, "9.9" gives 9 and ".9". */
function splitPosterPrice(price: string | number, keepsZeros = false) {
  const [yuan = '', decimals = ''] = trimPosterCents(String(price)).split('.')
  return { yuan, decimals: decimals && (keepsZeros || decimals !== '00') ? `.${decimals}` : '' }
}

export function posterPriceText(price: string | number) {
  const { yuan, decimals } = splitPosterPrice(price)
  return yuan + decimals
}

interface PricePlace {
  left: number
  top: number
  /** The font size of the yuan. */
  size: number
  color: string
  /** A longer price is set in smaller type, on the same baseline. */
  fitWidth?: number
  /** Shows ".00" too. */
  keepsZeros?: boolean
}

/** Sign and decimals are this much smaller than the yuan. */
const SMALL = 0.6
/** The widest digit of the price font, in font sizes. */
const DIGIT_WIDTH = 0.56
/** Where the drawer puts the baseline below a text's top, in font sizes. */
const ASCENT = 0.88

/** Currency sign, yuan and decimals on one line. */
export function priceViews(price: string | number, place: PricePlace) {
  const { left, color, fitWidth = Infinity } = place
  const { yuan, decimals } = splitPosterPrice(price, place.keepsZeros)
  const size = Math.min(place.size, fitWidth / (DIGIT_WIDTH * (yuan.length + SMALL * (1 + decimals.length))))
  const small = Math.round(size * SMALL)
  // The sign sets the baseline that the other parts continue on.
  const view = {
    type: 'text',
    top: place.top + (place.size - small) * ASCENT,
    color,
    isPrice: true,
    bolder: true,
  } as const
  const views: TextView[] = [
    { ...view, content: '￥', left, fontSize: small },
    { ...view, content: yuan, left: size * 0.04, fontSize: size, isNext: true },
  ]
  if (decimals) views.push({ ...view, content: decimals, left: 0, fontSize: small, isNext: true })
  return views
}
