import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import type { Plugin } from 'postcss'

const TYPE = /^(font|font-size|line-height)$/

/**
 * Sizes are written in rpx: 750 of them are the client's width.
 *
 * Some apps enlarge all text by themselves, as Android's WebView does. `--type` makes up for that in font sizes and line
 * heights. Boxes measured in em would stay behind their text there, and `--em` lets them keep up.
 */
export const rpx = (): Plugin => ({
  postcssPlugin: 'rpx',
  Once(root) {
    root.walkDecls((declaration) => {
      const [lengths, factor] = TYPE.test(declaration.prop) ? [/[\d.]+r?px\b/g, 'type'] : [/-?[\d.]+em\b/g, 'em']
      declaration.value = declaration.value
        .replace(lengths, `calc($& * var(--${factor}))`)
        .replace(/(-?[\d.]+)rpx\b/g, 'calc($1 * var(--rpx))')
    })
  },
})

/** Vant's styles load with the page that uses a widget, after ours, so they would win without a lower cascade layer. */
export const layerVant = (): Plugin => ({
  postcssPlugin: 'layer-vant',
  Once(root, { AtRule }) {
    if (!/node_modules[/\\]vant[/\\]/.test(root.source?.input.file ?? '')) return
    const nodes = root.nodes.slice()
    root.removeAll()
    root.append(new AtRule({ name: 'layer', params: 'vant', nodes }))
  },
})

const ROOT_RULE = /:root,:host\{([^}]*)\}/g
const VARIABLE = /(--[\w-]+):\s*([^;]+)/g

/** The CSS variables of Vant's widgets with their values. Those shared by all widgets are in its base style. */
function widgetVariables() {
  const folder = dirname(createRequire(import.meta.url).resolve('vant/es/index.mjs'))
  const files = readdirSync(folder).map((widget) => join(folder, widget, 'index.css'))
  const styles = files.filter((file) => existsSync(file)).map((file) => readFileSync(file, 'utf8'))
  const rules = styles.flatMap((style) => [...style.matchAll(ROOT_RULE)].map(([, rule]) => rule!))
  return new Map(rules.flatMap((rule) => [...rule.matchAll(VARIABLE)].map(([, name, value]) => [name!, value!])))
}

/**
 * Vant declares each widget's variables on the root element. A lazily loaded widget would change them there and force
 * a style recalculation of every element, including long lists on covered pages. So the values are inlined where they
 * are used. Those that our tokens set anew are left out of the first load.
 */
export function inlineVantVariables(): Plugin {
  const values = widgetVariables()
  const ours = readFileSync('src/look/tokens.css', 'utf8').match(/--van-[\w-]+(?=:)/g)!
  const unused = new Set([...values.keys(), ...ours])
  const withValues = (text: string): string =>
    text.replace(/var\((--van-[\w-]+)\)/g, (use, name: string) => {
      const value = values.get(name)
      return value === undefined ? use : `var(${name}, ${withValues(value)})`
    })
  return {
    postcssPlugin: 'inline-vant-variables',
    Once(root) {
      root.walkDecls((declaration) => {
        if (unused.has(declaration.prop) && (declaration.parent as { selector?: string }).selector === ':root,:host') {
          declaration.remove()
        } else if (declaration.value.includes('var(--van-')) declaration.value = withValues(declaration.value)
      })
    },
  }
}
