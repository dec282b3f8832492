/** Like the canvas method of this name, which iOS 15.4 lacks, with one radius for all corners. */
export function roundRect(path: CanvasPath, left: number, top: number, width: number, height: number, radius = 0) {
  const corner = Math.min(radius, width / 2, height / 2)
  const right = left + width
  const bottom = top + height
  path.moveTo(left + corner, top)
  path.arcTo(right, top, right, bottom, corner)
  path.arcTo(right, bottom, left, bottom, corner)
  path.arcTo(left, bottom, left, top, corner)
  path.arcTo(left, top, right, top, corner)
  path.closePath()
}
