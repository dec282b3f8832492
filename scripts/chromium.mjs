import { findProgram } from './run.mjs'

/**
 * The locally installed Chromium, if any. Otherwise Playwright uses its own. The headless shell comes first: it does the
 * same work with a third less processor time.
 */
export const findChromium = () =>
  process.env.CHROMIUM ||
  findProgram('chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable')
