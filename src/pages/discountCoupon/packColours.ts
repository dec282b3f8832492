import { serverStyle, styleRules } from '@/common/values/serverStyles'

const DEFAULT_PAGE_COLOUR = '#DB1B1A'

/** The colours in a pack's style sheet. Each is the first of its kind from a certain rule on, not only within it. */
export function packColours(sheet: string | null | undefined) {
  const rules = styleRules(sheet)
  const rulesFrom = (selector: RegExp) => {
    const start = rules.findIndex((rule) => selector.test(rule.selector))
    return start < 0 ? [] : rules.slice(start)
  }
  const first = (among: typeof rules, property: string) =>
    among.find(({ values }) => values[property])?.values[property]

  const fromButton = rulesFrom(/\.go_index$/)
  return {
    button: serverStyle(first(fromButton, 'background')) || undefined,
    page: fromButton.length ? (first(fromButton, 'background-color') ?? DEFAULT_PAGE_COLOUR) : undefined,
    tip: first(rulesFrom(/\.state/), 'color'),
  }
}
