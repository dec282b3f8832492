import { spawn, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, readFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

/** Runs a command in the project's folder, and exits if it fails. */
export function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: 'inherit', ...options })
  if (error) console.error(`${command}: ${error.message}`)
  if (status !== 0) process.exit(status ?? 1)
}

/** The file to run for the command of an installed package: `node_modules/.bin` would need a shell on Windows. */
function toolFile(name) {
  const folder = join(root, 'node_modules', name)
  const { bin } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'))
  return join(folder, bin[name] ?? bin)
}

/** Runs the command of an installed package, and exits if it fails. */
export const runTool = (name, args, options) => run(process.execPath, [toolFile(name), ...args], options)

/** Starts the command of an installed package. Resolves at its end, to whether it passed and what it has printed. */
export async function startTool(name, args, options) {
  const tool = spawn(process.execPath, [toolFile(name), ...args], { cwd: root, ...options })
  let output = ''
  for (const stream of [tool.stdout, tool.stderr]) stream?.setEncoding('utf8').on('data', (text) => (output += text))
  const [status] = await once(tool, 'close')
  return { passed: status === 0, output }
}

/** The first of these programs that is on the search path. */
export function findProgram(...names) {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find((file) => existsSync(file))
}
