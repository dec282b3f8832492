// Built-ins that the client uses and that iOS 15.4 or Chrome 99 lack. Each covers only the form that we call.

function supply(owner: object, name: string, value: unknown) {
  // Not enumerable, like the real ones: for…in over an array must not find them.
  if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true })
}

supply(AbortSignal, 'timeout', (milliseconds: number) => {
  const controller = new AbortController()
  setTimeout(() => controller.abort(new DOMException('', 'TimeoutError')), milliseconds)
  return controller.signal
})

supply(Array.prototype, 'toSorted', function <Item>(this: Item[], compare?: (a: Item, b: Item) => number) {
  return [...this].sort(compare)
})

supply(Array.prototype, 'toReversed', function (this: unknown[]) {
  return [...this].reverse()
})

supply(
  CanvasRenderingContext2D.prototype,
  'roundRect',
  function (this: CanvasPath, left: number, top: number, width: number, height: number, radius = 0) {
    const corner = Math.min(radius, width / 2, height / 2)
    const right = left + width
    const bottom = top + height
    this.moveTo(left + corner, top)
    this.arcTo(right, top, right, bottom, corner)
    this.arcTo(right, bottom, left, bottom, corner)
    this.arcTo(left, bottom, left, top, corner)
    this.arcTo(left, top, right, top, corner)
    this.closePath()
  },
)

// Without the property, Vue writes inert="false", and that freezes a page. base.css gives the attribute its effect.
if (!('inert' in HTMLElement.prototype))
  Object.defineProperty(HTMLElement.prototype, 'inert', {
    get(this: HTMLElement) {
      return this.hasAttribute('inert')
    },
    set(this: HTMLElement, isInert: boolean) {
      this.toggleAttribute('inert', isInert)
    },
    configurable: true,
  })
