import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { loadEnv, type Plugin } from 'vite'

/** Returns what is wrong with a value, if anything. */
type Form = (value: string) => string | undefined

/** Not plain http: the client upgrades pictures to https and gives tokens only to https pages. */
const address: Form = (value) => {
  const isAddress =
    /^(https:\/\/[^/]|http:\/\/(localhost|127\.0\.0\.1)(:|\/|$)|\/(?!\/))/.test(value) &&
    !/\s/.test(value) &&
    URL.canParse(value, 'https://client.example')
  if (!isAddress) return 'must begin with "https://", or with "/" for the client\'s own origin'
  const hasName = /^https?:\/\/[^/?#]*@/.test(value)
  return hasName ? 'must not have a name or password: browsers refuse it, and shoppers could read it' : undefined
}

/** Paths are appended to both; a root may lack its final "/". */
const folder: Form = (value) => address(value) ?? (/^[^?#]*\/$/.test(value) ? undefined : 'must end with "/"')
const root: Form = (value) => address(value) ?? (/[?#]/.test(value) ? 'must not have a query' : undefined)

const text: Form = () => undefined
const oneOf =
  (...values: string[]): Form =>
  (value) =>
    values.includes(value) ? undefined : `must be ${values.join(' or ')}`

const REQUIRED: Record<string, Form> = {
  SHOP_API_HOST: folder,
  SHOP_WEB_ROOT: root,
  SHOP_IMAGE_ROOT: folder,
  SHOP_STATIC_HOST: folder,
  SHOP_PAY_HOST: folder,
  SHOP_VIDEO_UPLOAD: address,
  SHOP_SIGN_KEY_SHOP: text,
  SHOP_SIGN_KEY_ACTIVITY: text,
  SHOP_SIGN_KEY_GATEWAY: text,
  SHOP_SIGN_KEY_JSON: text,
}

/** Those that have a form; any other optional setting is free text. */
const OPTIONAL: Record<string, Form> = {
  SHOP_TERMINAL_TYPE: oneOf('ANDROID', 'IOS'),
  SHOP_DEBUG: oneOf('yes', 'no'),
  SHOP_DEBUG_API_HOST: folder,
  SHOP_IMAGE_PROXY_ROOT: folder,
  SHOP_TEST_IMAGE_ROOT: folder,
  SHOP_VIDEO_ROOT: folder,
  SHOP_CMS_ADMIN_HOST: folder,
  SHOP_PRIVACY_PAGE: address,
  SHOP_AGREEMENT_PAGE: address,
  SHOP_DOWNLOAD_PAGE: address,
  SHOP_WEB_LOGIN_PAGE: address,
  SHOP_FOLLOW_ARTICLE: address,
  SHOP_WECOM_SERVICE: address,
  SHOP_WECOM_MANAGER: address,
  SHOP_CHAT_PAGE: address,
}

/** The hosts in `.env.example` have the right form, so one that was overlooked would pass. */
const notAnExample: Form = (value) =>
  /^https:\/\/[^/]+\.example(\/|$)/.test(value) ? 'still names the example host' : undefined

export const settingProblems = (env: Record<string, string | undefined>) =>
  Object.entries({ ...REQUIRED, ...OPTIONAL }).flatMap(([name, form]) => {
    const value = env[name]
    const problem = value ? (form(value) ?? notAnExample(value)) : name in REQUIRED && 'has no value'
    return problem ? `${name} ${problem}` : []
  })

/** The settings as they stand in the files that Vite reads, of which the last wins. */
function writtenSettings(mode: string, envDir: string) {
  const files = ['.env', '.env.local', `.env.${mode}`, `.env.${mode}.local`].map((name) => join(envDir, name))
  const text = files.map((file) => (existsSync(file) ? readFileSync(file, 'utf8') : '')).join('\n')
  const lines = text.matchAll(/^[ \t]*(?:export[ \t]+)?(SHOP_\w+)[ \t]*=[ \t]*(.*?)[ \t\r]*$/gm)
  const unquoted = (value: string) => /^(['"`])(.*?)\1(\s+#.*)?$/.exec(value)?.[2] ?? value.replace(/\s+#.*$/, '')
  return [...lines].map(([, name, value]) => [name!, unquoted(value!).replaceAll('\\$', '$')])
}

/** An unquoted "#" begins a comment, and "$" a variable; only "${NAME}" is surely meant as one. */
function cutSettings(mode: string, envDir: string, env: Record<string, string>) {
  const written = Object.fromEntries(writtenSettings(mode, envDir)) as Record<string, string>
  return Object.keys(written)
    .filter((name) => !(name in process.env) && written[name] !== env[name] && !/\$\{\w+\}/.test(written[name]!))
    .map((name) => {
      const quotes = written[name]!.includes("'") ? 'backquotes' : 'single quotes'
      return `${name} is cut at "#" or "$": put it into ${quotes}, and write "\\$" for "$"`
    })
}

/** Stops a build whose client could not reach its hosts. */
export function checkSettings(mode: string, envDir: string) {
  const env = loadEnv(mode, envDir, 'SHOP_')
  const known = readFileSync(join(envDir, '.env.example'), 'utf8').match(/SHOP_\w+/g)!
  for (const name of Object.keys(env)) if (!known.includes(name)) console.warn(`Unknown setting: ${name}`)
  if (env.SHOP_DEBUG === 'yes') console.warn('SHOP_DEBUG=yes: this is a debug build, not one for shoppers.')

  const problems = [...settingProblems(env), ...cutSettings(mode, envDir, env)]
  if (!problems.length) return
  const message = [`Correct these settings in .env.${mode}.local (copy .env.example):`, ...problems].join('\n  ')
  // Vite prints the stack, which would only hide the list.
  throw Object.assign(new Error(message), { stack: message })
}

/** Tells the payment hand-off pages the pay host: Vite copies `public/` without looking at it. */
export function payHostInHandOff(): Plugin {
  let payHost = ''
  return {
    name: 'pay-host-in-hand-off',
    apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
    configResolved: ({ env }) => void (payHost = env.SHOP_PAY_HOST),
    writeBundle({ dir }) {
      const file = join(dir!, 'hybrid/html/payment.js')
      writeFileSync(file, readFileSync(file, 'utf8').replace("'%SHOP_PAY_HOST%'", JSON.stringify(payHost)))
    },
  }
}
