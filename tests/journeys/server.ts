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

/** Serves the built client with a fresh stand-in shop. */
export async function startShop() {
  const port = await freePort()
  const server = spawn(process.execPath, ['dist/shop/server.js'], {
    env: { ...process.env, PORT: String(port) },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  await new Promise((resolve) => server.stdout.once('data', resolve))
  return { url: `http://localhost:${port}/`, stop: () => void server.kill() }
}

/** Builds and serves the client as `npm start` does, for tests that need a real browser's history and reload. */
export default async function serve(project: TestProject) {
  // Vitest sets NODE_ENV to "test", with which Vite would bundle Vue's development build.
  const env = { ...process.env, NODE_ENV: 'production' }
  const build = spawnSync(process.execPath, ['scripts/build.mjs'], { encoding: 'utf8', env })
  if (build.status !== 0) throw new Error(`The client could not be built:\n${build.stdout}${build.stderr}`)

  const { url, stop } = await startShop()
  project.provide('client', url)
  return stop
}
