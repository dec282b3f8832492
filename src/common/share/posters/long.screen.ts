/*
 * Checks the geometry and the footer colours of the long posters through longPainting alone. Each
 * case paints a poster from identical entries and compares the total height, the last product
 * picture and the QR code, so a change to a card size, gap or footer height shows up here.
 */
import { expect, it } from 'vitest'
import { longPainting, type LongPoster } from './long'

/**
 * Holds the fields of every card kind, so one entry suits all share types. The picture address is
 * always "goods", which lets the test pick product pictures out from the cart icon and the code.
 */
const entry = {
  commodity_iamge: 'goods',
  commodity_name: '精华',
  commodity_price: '168',
  image: 'goods',
  image_url: 'goods',
  title: '精华',
  price: 168,
}
const heights = { banner_img_height_bk_list1: 100, banner_img_height_bk_list2: 100 }

/**
 * A banner height of 400 is halved, so the grid area starts at 200 and the first card at 210.
 */
function paint(share_type: string | undefined, count: number, special_bg_color = '#7C1BFF') {
  const poster_list = Array.from({ length: count }, () => entry)
  const poster = { id: '57', share_type, tmpl_content: { special_bg_color }, poster_list, ...heights }
  return longPainting(poster as LongPoster, { bannerHeight: 400, qrCode: 'code' })
}

// For three products of the default type, two rows of 281 give 200 + 562 + 245 = 1007, and the
// third card starts at 210 + 281 = 491.
it.each([
  { type: undefined, count: 1, height: 716, last: { left: 11, top: 210 } },
  { type: undefined, count: 3, height: 1007, last: { left: 11, top: 491 } },
  { type: undefined, count: 14, height: 2412, last: { left: 196, top: 1896 } },
  { type: 'list1', count: 2, height: 655, last: { left: 5, top: 315 } },
  { type: 'list2', count: 2, height: 545, last: { left: 191, top: 210 } },
  { type: 'list3', count: 4, height: 835, last: { left: 11, top: 405 } },
])('lays out $count products of the type $type', ({ type, count, height, last }) => {
  const painting = paint(type, count)
  const pictures = painting.views.filter((view) => view.type === 'image')
  expect(painting.height).toBe(height)
  expect(pictures.filter(({ url }) => url === 'goods').at(-1)).toMatchObject(last)
  // The footer is 245 high and the code lies 59 below its top, hence 245 - 59 = 186.
  expect(pictures.find(({ url }) => url === 'code')).toMatchObject({ left: 132, top: height - 186 })
})

// Covers a colour name, a short hex value with spaces around it, and a word that is no colour,
// which falls back to white with dark ink.
it.each([
  { typed: 'navy', background: '#000080', color: 'var(--on-color)' },
  { typed: ' #FF9 ', background: '#ffff99', color: 'var(--ink)' },
  { typed: '紫色', background: '#ffffff', color: 'var(--ink)' },
])('keeps the footer readable on the colour "$typed"', ({ typed, background, color }) => {
  // Relies on the order in frame: the background box first, then, as there is no banner, the
  // footer's first text.
  expect(paint(undefined, 0, typed).views.slice(0, 2)).toMatchObject([{ background }, { color }])
})
