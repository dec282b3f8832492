/*
 * Looks for an installed Chromium or Chrome by walking the folders of `PATH` in order, trying all
 * names in one folder before the next. A path in `CHROMIUM` goes first and is returned without a
 * check.
 */
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** The locally installed Chromium, if any. Otherwise Playwright uses its own. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return folders
    .flatMap((folder) => NAMES.map((name) => join(folder, name)))
    .find((file) => {
      try {
        // `accessSync` reports a missing or non-executable file by throwing, which the catch turns
        // into a plain no.
        accessSync(file, constants.X_OK)
        return true
      } catch {
        return false
      }
    })
}
