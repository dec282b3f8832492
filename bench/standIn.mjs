/*
 * Builds the client, and runs the shop server of a given folder as a child process on a free local
 * port. `build` blocks until its script ends and works in the current folder, while `startStandIn`
 * runs what `dist` already holds, so a build must come first.
 */
import { execFileSync, spawn } from 'node:child_process'
import { once } from 'node:events'
import { createServer } from 'node:net'

async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address()
  // The port has to be released before the child process can listen on it.
  await once(server.close(), 'close')
  return port
}

export const build = () => execFileSync(process.execPath, ['scripts/build.mjs'], { stdio: ['ignore', 2, 2] })

/** Serves the built client and stand-in shop of a checkout until this process ends. Resolves to their origin. */
export async function startStandIn(folder) {
  const port = await freePort()
  const env = { ...process.env, PORT: String(port) }
  const server = spawn(process.execPath, ['dist/shop/server.js'], { cwd: folder, env, stdio: ['ignore', 'pipe', 2] })
  process.on('exit', () => server.kill())
  await new Promise((resolve, reject) => {
    // The first output is taken as the sign that the server is up. An exit after that rejects a
    // promise that is already settled, which has no effect.
    server.stdout.once('data', resolve)
    server.once('error', reject).once('exit', () => reject(new Error(`The stand-in of ${folder} did not start`)))
  })
  return `http://127.0.0.1:${port}`
}
