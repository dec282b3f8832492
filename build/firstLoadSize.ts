import { readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'

const LIMIT_KB = 90

/** Gzipped size of index.html, which has code of its own, and of each script and style sheet that it loads or preloads. */
function firstLoadFiles(folder: string) {
  const html = readFileSync(join(folder, 'index.html'), 'utf8')
  const linked = [...html.matchAll(/ (?:src|href)="[^"]*?(assets\/[^"]+\.(?:js|css))"/g)].map(([, file]) => file!)
  return ['index.html', ...linked].map((file) => ({
    name: basename(file),
    kB: gzipSync(readFileSync(join(folder, file)), { level: 9 }).length / 1000,
  }))
}

/**
 * Reports how much code a phone fetches before the first screen, and fails the project's own builds above the limit. A
 * release only reports it: its settings count too, and an operator can't make them shorter.
 */
export const firstLoadSize = (isRelease: boolean): Plugin => ({
  name: 'first-load-size',
  apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
  writeBundle({ dir }) {
    const files = firstLoadFiles(dir!)
    const total = files.reduce((sum, { kB }) => sum + kB, 0)
    const summary = `First load: ${total.toFixed(2)} of ${LIMIT_KB} kB (gzip)`
    // Not through Vite's logger, which our scripts set to warnings only.
    if (total <= LIMIT_KB || isRelease) return console.log(summary)
    const shares = files.map(({ name, kB }) => `${kB.toFixed(2).padStart(8)}  ${name}`)
    this.error([summary, ...shares, 'Load what the first screen does not need with import().'].join('\n'))
  },
})
