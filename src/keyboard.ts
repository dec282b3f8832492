const PRESSABLE = '[role=button], [role=checkbox], [role=radio], [role=switch], [role=tab]'
const NATIVE = 'a[href], button, input, select, textarea'
const STEPS: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 }

function neighbourTab(tab: HTMLElement, step: number) {
  const tabs = [
    ...(tab.closest('[role=tablist]')?.querySelectorAll<HTMLElement>('[role=tab]:not([aria-disabled=true])') ?? []),
  ]
  return tabs.at((tabs.indexOf(tab) + step) % tabs.length)
}

/**
 * Vant's checkboxes, radios, switches, cells and tabs take the focus but handle no keys. Here Space and Enter click
 * them, and the arrows move within a row of tabs.
 */
export function pressByKey(event: KeyboardEvent) {
  const { target, key } = event
  if (event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey) return
  if (!(target instanceof HTMLElement) || !target.matches(PRESSABLE)) return

  const step = STEPS[key]
  if (step && target.matches('[role=tab]')) {
    event.preventDefault()
    const next = neighbourTab(target, step)
    next?.focus()
    next?.click()
  } else if ((key === ' ' || key === 'Enter') && !target.matches(NATIVE)) {
    event.preventDefault()
    if (event.repeat) return
    // With `label-disabled` only the icon reacts.
    const icon = target.querySelector<HTMLElement>(':scope > .van-checkbox__icon, :scope > .van-radio__icon')
    ;(icon ?? target).click()
  }
}
