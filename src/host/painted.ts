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
