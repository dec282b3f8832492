export type Area = Pick<DOMRect, 'top' | 'right' | 'bottom' | 'left'>

/** Something on the page. Controls and figures are essential: unlike words, they are never covered. */
export interface Obstacle extends Area {
  isEssential: boolean
}

const STEP = 4
const GAP = 3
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
    if (!box.width && getComputedStyle(node).display === 'contents') return obstaclesIn(node, area)
    const visible = intersection(box, area)
    if (!visible) return []
    // A card or a row that is one large button can be tapped elsewhere.
    const isSmallControl = node.matches(CONTROL) && box.width * box.height < (document.body.clientWidth / 5) ** 2
    return isSmallControl ? { ...visible, isEssential: true } : obstaclesIn(node, visible)
  })
}

/** The smallest vertical shift, up to `reach` (negative: upwards), with which `box` touches no obstacle. */
export function clearShift(box: Area, reach: number, obstacles: Area[]) {
  const padded = { top: box.top - GAP, right: box.right, bottom: box.bottom + GAP, left: box.left - GAP }
  for (let distance = 0; distance <= Math.abs(reach); distance += STEP) {
    const shift = distance * Math.sign(reach)
    if (!obstacles.some((obstacle) => intersection(shifted(padded, shift), obstacle))) return shift
  }
}
