/**
 * Text grows with the size that the reader chose in the phone's or browser's settings, and only once: some apps enlarge
 * all text by themselves, as Android's WebView does.
 */
export function followTextSize() {
  const isApple = CSS.supports('font', '-apple-system-body')
  const sample = document.createElement('i')
  sample.style.font = isApple ? '-apple-system-body' : 'medium sans-serif'
  sample.style.lineHeight = '100px'
  sample.style.textIndent = '1em'
  document.body.append(sample)
  const { fontSize, lineHeight, textIndent } = getComputedStyle(sample)
  sample.remove()
  const size = parseFloat(fontSize)
  // Where nobody changed them: 17 px on iPhones, 16 elsewhere. Screens are made for up to 1.3.
  const text = Math.min(1.3, Math.max(1, size / (isApple ? 17 : 16)))
  const type = Math.min(1, 100 / parseFloat(lineHeight))
  const em = Math.max(1, size / parseFloat(textIndent))
  document.documentElement.style.cssText += `;--text:${text};--type:${type};--em:${em}`
}
