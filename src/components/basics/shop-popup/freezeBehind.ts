/** Open pop-ups, the newest last. */
const layers: { element: HTMLElement; leavesTitleBar: boolean }[] = []
const frozen = new Set<HTMLElement>()

function freeze(box: Element, free: Element[]) {
  for (const child of box.children) {
    if (free.includes(child) || !(child instanceof HTMLElement)) continue
    if (free.some((element) => child.contains(element))) freeze(child, free)
    else if (!child.inert) {
      child.inert = true
      frozen.add(child)
    }
  }
}

function settle() {
  for (const element of frozen) element.inert = false
  frozen.clear()
  // One page at a time: a page below has its own pop-ups, and is out of reach as a whole.
  for (const frame of new Set(layers.map(({ element }) => element.parentElement!))) {
    const { element, leavesTitleBar } = layers.filter((layer) => layer.element.parentElement === frame).at(-1)!
    const titleBar = leavesTitleBar && frame.querySelector('header')
    freeze(frame, titleBar ? [element, titleBar] : [element])
  }
}

/** Neither taps nor focus reach what lies behind the pop-up. Returns what ends it. */
export function freezeBehind(element: HTMLElement, leavesTitleBar: boolean) {
  const layer = { element, leavesTitleBar }
  layers.push(layer)
  settle()
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    settle()
  }
}
