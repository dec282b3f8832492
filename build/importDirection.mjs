// Lint rules that enforce the architecture: every import points down the list of layers or stays inside its own
// folder, and server calls are declared in files named calls.ts.
import { basename, dirname, join, relative, sep } from 'node:path'
import { fileURLToPath } from 'node:url'

const under = (folder, names) => names.split(' ').map((name) => `${folder}/${name}`)

/** Lowest first. A layer may import the layers before it. */
const layers = [
  'settings',
  'src/static',
  'src/look',
  'src/texts',
  'src/host',
  'src/platform',
  ...under('src/common', 'calls values waiting document storage'),
  'src/store',
  ...under(
    'src/common',
    'prompts server links tracking member page goods coupons delivery wallet share campaigns order',
  ),
  'src/common/util',
  ...under('src/components', 'basics page prompts goods coupons share browsing campaigns order'),
  'src/pages',
]

/** The stand-in shop, lowest first. Each file in `services/` and `sites/` is independent. */
const gatewayLayers = [
  'settings',
  ...under('gateway', 'kit time data texts model services reading rough shop sites textPicture web site'),
]

/** The parts of these layers are independent: what two of them need belongs in a lower layer. */
const independent = ['src/pages', 'gateway/services', 'gateway/sites']

const aliases = { '@/': 'src/', '@gateway/': 'gateway/', '@tests/': 'tests/', '@settings': 'settings' }

const isIn = (folder, path) => path === folder || path.startsWith(`${folder}/`)
const withoutEnding = (path) => path.replace(/\.(ts|vue)$/, '')

/** The imported path from the project's root; undefined for a package. */
function resolve(file, source) {
  if (source.startsWith('.')) return withoutEnding(join(dirname(file), source).replaceAll(sep, '/'))
  const alias = Object.keys(aliases).find((start) => source.startsWith(start))
  return alias && withoutEnding(source.replace(alias, aliases[alias]))
}

/** Why `file` (a path from the project's root) may not import `source`; undefined when it may. */
export function importFault(file, source, { isTypeOnly = false } = {}) {
  const from = withoutEnding(file)
  const to = resolve(file, source)
  if (!to || /\.(test|screen|sample)$/.test(from) || from === 'gateway/testing') return undefined

  const isGateway = isIn('gateway', from)
  // The stand-in is checked against the client's types, but shares no code with it.
  if (isGateway && isTypeOnly) return undefined

  const server = 'src/common/server'
  if (to === `${server}/failure` && !isIn(server, from)) return `Import the failure helpers from ${server}/request.`

  const order = isGateway ? gatewayLayers : layers
  const [fromLevel, toLevel] = [from, to].map((path) => order.findIndex((layer) => isIn(layer, path)))
  if (fromLevel < 0) {
    if (/^src\/(common|components)\//.test(from)) return 'This file belongs to no layer: move it into a subject folder.'
    const root = isGateway ? 'gateway' : 'src'
    return isIn(root, to) || to === 'settings' ? undefined : `${root}/ may not import ${to}.`
  }
  if (toLevel < 0 || toLevel > fromLevel) return `${order[fromLevel]} may not import ${to}: it is not in a lower layer.`

  const layer = order[fromLevel]
  // A part is a family of pages, or a file of the stand-in. Pages that lie directly in src/pages count as one family.
  const partOf = (path) => (isGateway ? path : path.split('/').slice(2, -1)[0])
  if (toLevel === fromLevel && independent.includes(layer) && partOf(from) !== partOf(to)) {
    return `The parts of ${layer} may not import each other: move what both need to a lower layer.`
  }
  return undefined
}

const root = fileURLToPath(new URL('..', import.meta.url))

const importDirection = {
  create(context) {
    const file = relative(root, context.filename).replaceAll(sep, '/')
    function check({ source, importKind, exportKind }) {
      if (typeof source?.value !== 'string') return
      const message = importFault(file, source.value, { isTypeOnly: (importKind ?? exportKind) === 'type' })
      if (message) context.report({ node: source, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
    }
  },
}

/** With all declarations in files of one name, a call is easy to find and is not declared twice. */
const callsFile = {
  create(context) {
    if (basename(context.filename) === 'calls.ts') return {}
    return {
      TSModuleDeclaration({ id }) {
        if (!/(^|\/)calls$/.test(id.value ?? '')) return
        context.report({ node: id, message: "Declare server calls in the folder's calls.ts." })
      },
    }
  },
}

/** `failureText` reports bugs too, which invites calling it for that alone. */
const failureTextUsed = {
  create: (context) => ({
    CallExpression(node) {
      const isDropped = node.callee.name === 'failureText' && node.parent.type === 'ExpressionStatement'
      const isHandler = node.callee.property?.name === 'catch' && node.arguments[0]?.name === 'failureText'
      if (isDropped || isHandler) context.report({ node, message: 'Use ignoreFailure or toastFailure.' })
    },
  }),
}

/** Dates and hours are the shop's, wherever the phone is: only the modules that know its clock read a calendar. */
const shopClock = {
  create(context) {
    const report = (node) =>
      context.report({ node, message: "Use the shop's clock: common/values/clock and dates, or gateway/time." })
    return {
      'ImportDeclaration[source.value=/^dayjs/]': report,
      'NewExpression[callee.name="Date"]': report,
      'MemberExpression[object.name="Date"][property.name="parse"]': report,
    }
  },
}

export default {
  meta: { name: 'shop' },
  rules: {
    'import-direction': importDirection,
    'calls-file': callsFile,
    'failure-text-used': failureTextUsed,
    'shop-clock': shopClock,
  },
}
