import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

const CALLED = ['SHOP_API_HOST', 'SHOP_PAY_HOST', 'SHOP_STATIC_HOST', 'SHOP_VIDEO_UPLOAD', 'SHOP_DEBUG_API_HOST']

/** The strictest policy under which the client works. `env` holds the settings, `html` is the built index.html. */
function contentPolicy(html: string, env: Record<string, unknown>) {
  const addresses = (names: string[]) => names.map((name) => String(env[name])).filter((text) => /^https?:/.test(text))
  const originsOf = (names: string[]) => [...new Set(addresses(names).map((address) => new URL(address).origin))]
  const scripts = [...html.matchAll(/<script>(.*?)<\/script>/gs)].map(
    ([, code]) => `'sha256-${createHash('sha256').update(code!).digest('base64')}'`,
  )
  // Only a shop on this machine has hosts without https.
  const local = originsOf(Object.keys(env)).filter((origin) => !origin.startsWith('https:'))
  const web = ['https:', ...local].join(' ')
  return [
    "default-src 'none'",
    `script-src 'self' ${scripts.join(' ')}`,
    // The colours of the server's HTML are inline.
    "style-src 'self' 'unsafe-inline'",
    "font-src 'self'",
    `img-src 'self' data: blob: ${web}`,
    `media-src 'self' data: blob: ${web}`,
    `connect-src ${["'self'", ...originsOf(CALLED)].join(' ')}`,
    `frame-src ${web}`,
    "frame-ancestors 'self'",
    "base-uri 'none'",
    "form-action 'none'",
  ].join('; ')
}

/** Prints the header for a release's index.html, whose inline scripts change with each build. */
export function printContentPolicy(): Plugin {
  let env = {}
  return {
    name: 'print-content-policy',
    apply: (_, { command, mode, isSsrBuild }) => command === 'build' && mode !== 'stand-in' && !isSsrBuild,
    configResolved: (config) => void (env = config.env),
    writeBundle({ dir }) {
      const html = readFileSync(join(dir!, 'index.html'), 'utf8')
      console.log(`Content-Security-Policy: ${contentPolicy(html, env)}`)
    },
  }
}
