import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vite'
import { chunkGroups } from './build/chunks.ts'
import { printContentPolicy } from './build/contentPolicy.ts'
import { inlineVantVariables, layerVant, rpx } from './build/css.ts'
import { earlyScript } from './build/earlyScript.ts'
import { firstLoadSize } from './build/firstLoadSize.ts'
import { compileHints, inlineFirstStyles, inlineWordmark } from './build/firstPaint.ts'
import { checkSettings, payHostInHandOff } from './build/settings.ts'
import { standInShop } from './build/standInShop.ts'
import { vantStyles } from './build/vantStyles.ts'

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig(({ command, mode, isSsrBuild }) => {
  if (command === 'build') checkSettings(mode, at('.'))
  return {
    // Pages are addressed in the hash, so with relative file addresses the client runs below any path.
    base: './',
    envPrefix: 'SHOP_',
    // Neither we nor Vant write components with options; test tools do.
    define: command === 'build' ? { __VUE_OPTIONS_API__: 'false' } : {},
    plugins: [
      vue(),
      vantStyles(),
      standInShop(),
      earlyScript(),
      inlineWordmark(),
      inlineFirstStyles(),
      compileHints(),
      payHostInHandOff(),
      firstLoadSize(mode === 'production'),
      printContentPolicy(),
    ],
    resolve: {
      alias: [
        { find: /^@(?=\/)/, replacement: at('./src') },
        { find: '@gateway', replacement: at('./gateway') },
        { find: '@tests', replacement: at('./tests') },
        { find: '@settings', replacement: at('./settings.ts') },
        // Vant's icon font weighs 30 kB; our file draws the few icons that its widgets use.
        { find: /^(\.\.\/)+icon\/index\.css$/, replacement: at('./src/look/icons.css') },
      ],
    },
    build: {
      outDir: mode !== 'stand-in' ? 'dist/release' : isSsrBuild ? 'dist/shop' : 'dist/client',
      copyPublicDir: !isSsrBuild,
      // Lowers syntax only; missing methods are supplied by src/polyfills.ts.
      target: ['safari15.4', 'ios15.4', 'chrome99'],
      // The polyfill would run only after the files that it preloads have arrived.
      modulePreload: { polyfill: false },
      assetsInlineLimit: (file: string) => (/\.(svg|woff2)$/.test(file) ? false : undefined),
      rolldownOptions: isSsrBuild
        ? {}
        : {
            // Icons are constants: each page carries only those that it draws.
            optimization: { inlineConst: { mode: 'all', pass: 1 } },
            checks: {
              // The session starts quiet logins through a module that imports the session: it only breaks that circle.
              ineffectiveDynamicImport: false,
              // Warns on any busy machine.
              bundlerTimings: false,
            },
            output: { codeSplitting: { groups: chunkGroups(at('.')) } },
          },
    },
    optimizeDeps: { include: ['vant', 'vant/es/*/style/index.mjs'] },
    css: { postcss: { plugins: [inlineVantVariables(), rpx(), layerVant()] } },
  }
})
