import { spawn, spawnSync } from 'node:child_process'
import { createServer, type AddressInfo } from 'node:net'
import type { TestProject } from 'vitest/node'

declare module 'vitest' {
  interface ProvidedContext {
    client: string
  }
}

const freePort = () =>
  new Promise<number>((resolve) => {
    const probe = createServer().listen(0, () => {
      const { port } = probe.address() as AddressInfo
      probe.close(() => resolve(port))
    })
  })

/** Serves the built client with a fresh stand-in shop, which takes these settings. */
export async function startShop(settings: Record<string, string> = {}) {
  const port = await freePort()
  const server = spawn(process.execPath, ['dist/shop/server.js'], {
    env: { ...process.env, ...settings, PORT: String(port) },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  await new Promise((resolve, reject) => {
    server.stdout.once('data', resolve)
    server.once('exit', () => reject(new Error('The stand-in shop did not start')))
  })
  return { url: `http://localhost:${port}/`, stop: () => void server.kill() }
}

/** Runs a script that builds the client, with these settings on top of the stand-in's. Returns what it printed. */
export function runBuild(script: string[], settings: Record<string, string> = {}) {
  // Vitest sets NODE_ENV to "test", with which Vite would bundle Vue's development build.
  const env = { ...process.env, ...settings, NODE_ENV: 'production' }
  const build = spawnSync(process.execPath, script, { encoding: 'utf8', env })
  if (build.status !== 0) throw new Error(`The client could not be built:\n${build.stdout}${build.stderr}`)
  return build.stdout
}

/** Builds and serves the client as `npm start` does, for tests that need a real browser's history and reload. */
export default async function serve(project: TestProject) {
  runBuild(['scripts/build.mjs'])
  const { url, stop } = await startShop()
  project.provide('client', url)
  return stop
}
