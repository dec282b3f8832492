import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

const WORDMARK = '<!-- wordmark -->'

/** Puts the wordmark into index.html for skeleton and home tab: a file would arrive after the first paint. */
export function inlineWordmark(): Plugin {
  let file = ''
  return {
    name: 'inline-wordmark',
    configResolved: ({ root }) => void (file = join(root, 'src/static/wordmark-white.svg')),
    transformIndexHtml: (html) =>
      html.replace(WORDMARK, () => readFileSync(file, 'utf8').replace('<svg', '<svg id="wordmark"')),
  }
}

/** Moves the first load's style sheet into index.html, because the first paint would wait for it. */
export const inlineFirstStyles = (): Plugin => ({
  name: 'inline-first-styles',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (html, { bundle = {} }) =>
      html.replace(/<link rel="stylesheet"[^>]* href="[^"]*?(assets\/[^"]+)">/g, (_, name: string) => {
        const sheet = bundle[name]
        if (sheet?.type !== 'asset') throw new Error(`The bundle has no style sheet ${name}`)
        // Otherwise later pages would load it again, on top of their own styles.
        for (const file of Object.values(bundle)) if (file.type === 'chunk') file.viteMetadata?.importedCss.delete(name)
        delete bundle[name]
        // Its pictures and fonts are addressed from the folder that it leaves.
        return `<style>${String(sheet.source).replaceAll('url(./', 'url(./assets/')}</style>`
      }),
  },
})

/** Chunks that the home tab or the goods page uses nearly in full as it opens. */
const RUN_AT_ONCE = ['vue', 'goodsDetailsPages', 'page-basics', 'basic-widgets']

/**
 * Lets Chromium compile all functions of the first scripts in the background while they download, instead of each on
 * the main thread at its first call. Added last, because the minifier drops comments.
 */
export const compileHints = (): Plugin => ({
  name: 'compile-hints',
  apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type === 'chunk' && (file.isEntry || RUN_AT_ONCE.includes(file.name))) {
          file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
        }
      }
    },
  },
})
