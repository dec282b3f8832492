/** Text grows with the size that the reader chose in the phone's or browser's settings. */
export function followTextSize() {
  const isApple = CSS.supports('font', '-apple-system-body')
  const sample = document.createElement('i')
  sample.style.font = isApple ? '-apple-system-body' : 'medium sans-serif'
  document.body.append(sample)
  const size = parseFloat(getComputedStyle(sample).fontSize)
  sample.remove()
  // Where nobody changed them: 17 px on iPhones, 16 elsewhere. Screens are made for up to 1.3.
  const growth = Math.min(1.3, Math.max(1, size / (isApple ? 17 : 16)))
  document.documentElement.style.setProperty('--text', String(growth))
}
