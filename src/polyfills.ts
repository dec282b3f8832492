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
