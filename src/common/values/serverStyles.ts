// Styles that the shop's editors configure. They are only ever bound to an element's `style`, never added to the
// document as a style sheet, so they cannot reach the tab bar or another page.

interface StyleRule {
  selector: string
  /** All declarations, ready for `:style`. */
  style: string
  /** Values as written, by lower-case property; the last declaration of a property wins. */
  values: Record<string, string>
}

/** Strings and url(), in which no character has its usual meaning. */
const LITERAL = String.raw`"[^"]*"|'[^']*'|url\([^"')]*\)`
const RPX = new RegExp(String.raw`${LITERAL}|(-?\d*\.?\d+)rpx\b`, 'gi')
const TOKEN = new RegExp(String.raw`/\*.*?\*/|${LITERAL}|.`, 'gis')

/** A style text from the server, ready for `:style`. The build converts rpx only in our own styles. */
export const serverStyle = (text: string | null | undefined) =>
  (text ?? '').replace(RPX, (literal, size?: string) => (size ? `calc(${size} * var(--rpx))` : literal))

function toRule(selector: string, declarations: string[]): StyleRule {
  const pairs = declarations.flatMap((declaration) => {
    const [, property, value] = /^([\w-]+)\s*:\s*(.+)$/s.exec(declaration) ?? []
    return property && value ? [[property.toLowerCase(), value] as const] : []
  })
  const style = pairs.map(([property, value]) => `${property}:${value};`).join('')
  return { selector, style: serverStyle(style), values: Object.fromEntries(pairs) }
}

/**
 * The rules of a style sheet from the server, in their order, without those inside @media and other at-rules.
 * The browser's own parser would drop every declaration with rpx.
 *
 *     styleRules(sheet).find(({ selector }) => selector.includes('.go_index'))?.values.background
 */
export function styleRules(sheet: string | null | undefined) {
  const rules: StyleRule[] = []
  const openSelectors: string[] = []
  let declarations: string[] = []
  let text = ''

  for (const token of sheet?.match(TOKEN) ?? []) {
    if (token.startsWith('/*')) continue
    if (!['{', ';', '}'].includes(token)) {
      text += token
      continue
    }
    if (token === '{') {
      openSelectors.push(text.trim())
      declarations = []
    } else declarations.push(text.trim())
    text = ''
    if (token !== '}') continue
    const selector = openSelectors.pop()
    if (selector && !selector.startsWith('@') && !openSelectors.length) rules.push(toRule(selector, declarations))
  }
  return rules
}
