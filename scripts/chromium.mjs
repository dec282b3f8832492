import { findProgram } from './run.mjs'

/** The locally installed Chromium, if any. Otherwise Playwright uses its own. */
export const findChromium = () =>
  process.env.CHROMIUM || findProgram('chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable')
