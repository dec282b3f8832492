export type Area = Pick<DOMRect, 'top' | 'right' | 'bottom' | 'left'>

/** Something on the page. Controls and figures are essential: unlike words, they are never covered. */
interface Obstacle extends Area {
  isEssential: boolean
}

const STEP = 4
const GAP = 3
/** Wider than the gap above and below: a price that ends right at the box reads as cut off. */
export const SIDE_GAP = 12
/** The height of a tap area in pixels: small controls take taps beyond their box. */
const TAP = 46
const CONTROL = 'button, a, input, [role=button], [role=checkbox], [role=radio], [role=switch], [role=tab]'
const FIGURE = /[¥￥]|^\W*\d[\d.,:]*\s*\S?$/

function intersection(a: Area, b: Area): Area | undefined {
  const [top, bottom] = [Math.max(a.top, b.top), Math.min(a.bottom, b.bottom)]
  const [left, right] = [Math.max(a.left, b.left), Math.min(a.right, b.right)]
  return top < bottom && left < right ? { top, right, bottom, left } : undefined
}

export const shifted = ({ top, right, bottom, left }: Area, by: number): Area => ({
  top: top + by,
  right,
  bottom: bottom + by,
  left,
})

function tapAreaOf({ top, right, bottom, left }: Area): Obstacle {
  const more = Math.max(0, TAP - (bottom - top)) / 2
  return { top: top - more, right, bottom: bottom + more, left, isEssential: true }
}

function textIn(text: Text, area: Area): Obstacle[] {
  const range = document.createRange()
  range.selectNode(text)
  const isEssential = FIGURE.test(text.data.trim())
  return [...range.getClientRects()].flatMap((line) => {
    const visible = intersection(line, area)
    return visible ? { ...visible, isEssential } : []
  })
}

/** Text and small controls inside `area`. Elements outside it are not entered, which keeps long lists cheap. */
export function obstaclesIn(parent: Element, area: Area): Obstacle[] {
  return [...parent.childNodes].flatMap((node) => {
    if (node instanceof Text) return node.data.trim() ? textIn(node, area) : []
    if (!(node instanceof HTMLElement) || node.matches('.floating-box')) return []
    const box = node.getBoundingClientRect()
    // A wrapper has no size when its children are positioned absolutely.
    if (!box.width || !box.height) return getComputedStyle(node).display === 'none' ? [] : obstaclesIn(node, area)
    const visible = intersection(box, area)
    if (!visible) return []
    // A card or a row that is one large button can be tapped elsewhere.
    const isSmallControl = node.matches(CONTROL) && box.width < document.body.clientWidth / 3 && box.height < 2 * TAP
    return isSmallControl || node.matches('[data-keep-clear]') ? tapAreaOf(box) : obstaclesIn(node, visible)
  })
}

/** The smallest vertical shift, up to `reach` (negative: upwards), with which `box` touches no obstacle. */
export function clearShift(box: Area, reach: number, obstacles: Area[]) {
  const padded = { top: box.top - GAP, right: box.right, bottom: box.bottom + GAP, left: box.left - SIDE_GAP }
  for (let distance = 0; distance <= Math.abs(reach); distance += STEP) {
    const shift = distance * Math.sign(reach)
    if (!obstacles.some((obstacle) => intersection(shifted(padded, shift), obstacle))) return shift
  }
}
