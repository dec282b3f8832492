/** Scrolls a sideways row until this child is in its middle. `scrollIntoView` would stop the page's own scrolling. */
export function centreInRow(row: HTMLElement | null, index: number) {
  const child = row?.children[index]
  if (!row || !(child instanceof HTMLElement)) return
  row.scrollTo({ left: child.offsetLeft - (row.clientWidth - child.offsetWidth) / 2, behavior: 'smooth' })
}
