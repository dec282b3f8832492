/** A typed CSS colour as "#rrggbb". Undefined for any other text, and for a translucent colour. */
export function hexColor(text: string | null | undefined) {
  const context = document.createElement('canvas').getContext('2d')!
  // A canvas ignores what is no colour, and returns opaque colours in hex form.
  context.fillStyle = 'transparent'
  context.fillStyle = text?.trim() ?? ''
  return context.fillStyle.startsWith('#') ? context.fillStyle : undefined
}

/** A poster's background, white unless the text is a colour, and a text colour that can be read on it. */
export function posterColors(text: string | null | undefined) {
  const background = hexColor(text) ?? '#ffffff'
  const channel = (start: number) => parseInt(background.slice(start, start + 2), 16)
  const brightness = 0.299 * channel(1) + 0.587 * channel(3) + 0.114 * channel(5)
  return { background, color: brightness > 160 ? 'var(--ink)' : 'var(--on-color)' }
}
