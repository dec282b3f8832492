/*
 * Draws an offer's picture as an SVG on request. The file name leads to the goods, the model gives
 * the price, and the photo is read from disk and placed inside the drawing.
 */
import type { Hono } from 'hono'
import { readFile } from 'node:fs/promises'
import { findGoods, priceOf, type Goods } from '../model/goods/goods'
import type { OpenShop } from '../shop'

const LINE_LENGTH = 14

const text = (content: string, y: number, size: number, fill: string, weight = 400) =>
  `<text x="272" y="${y}" font-size="${size}" font-weight="${weight}" fill="${fill}">${content}</text>`

function offerPicture({ title, maker }: Goods, price: number, photo: string) {
  // The brand has a line of its own, so it is cut from the title. "<" and "&" would break the XML
  // and become spaces.
  const name = title.replace(`${maker.name} `, '').replace(/[<&]/g, ' ')
  // A longer name is broken at its first space only, giving at most two rows, at heights 98 and
  // 138. Without a space it stays on one line.
  const lines = name.length > LINE_LENGTH ? name.replace(' ', '\n').split('\n') : [name]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="714" height="264" viewBox="0 0 714 264" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">
    <rect width="714" height="264" rx="28" fill="#FFF9F0"/>
    <clipPath id="tile"><rect x="16" y="16" width="232" height="232" rx="18"/></clipPath>
    <image x="16" y="16" width="232" height="232" clip-path="url(#tile)" href="data:image/webp;base64,${photo}"/>
    ${text(maker.name, 54, 24, '#9C4600', 700)}
    ${lines.map((line, row) => text(line, 98 + row * 40, 30, '#1A1A1A', 700)).join('')}
    ${text(`<tspan font-size="28">¥</tspan>${price}`, 228, 52, '#D91E2E', 700)}
    <rect x="520" y="178" width="170" height="62" rx="31" fill="#D91E2E"/>
    <text x="605" y="219" font-size="27" font-weight="700" text-anchor="middle" fill="#fff">立即抢购</text>
  </svg>`
}

/** The offers of the page for old friends are pictures. These are drawn from the catalogue, so their prices are right. */
export default (site: Hono, { shop }: OpenShop) => {
  site.get('/pic/oldUserWakeUp/goods/:file', async (context) => {
    const goods = findGoods(shop, context.req.param('file').replace('.png', ''))
    if (!goods) return context.notFound()
    // Embedded as base64, because browsers load no outside files for an SVG shown as an image.
    const photo = await readFile(`gateway/pictures/${goods.pictures[0]}`, 'base64')
    // The address ends in ".png", so the content type has to say that this is an SVG.
    return context.body(offerPicture(goods, Number(priceOf(shop, goods)), photo), 200, {
      'content-type': 'image/svg+xml',
    })
  })
}
