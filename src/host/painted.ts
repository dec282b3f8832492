/**
 * Resolves when what has just changed is on the screen, pictures included, which the browser decodes a frame later.
 * What takes long and nobody waits for comes after it.
 */
export const painted = () =>
  new Promise<void>((resolve) => {
    const next = (run: () => void) => {
      // A hidden window draws nothing.
      if (document.hidden) run()
      else requestAnimationFrame(run)
    }
    next(() => next(() => setTimeout(resolve)))
  })

/** Resolves when the browser has nothing better to do, after a second at the latest. */
export const idle = () =>
  new Promise<IdleDeadline | undefined>((resolve) => {
    // Safari has no such callback.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(resolve, { timeout: 1000 })
    else setTimeout(resolve, 200)
  })
