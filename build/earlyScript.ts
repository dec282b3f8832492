import { join } from 'node:path'
import { build, type Plugin, type ResolvedConfig, type Rolldown } from 'vite'

const PLACEHOLDER = '<!-- early script -->'

type Bundle = Rolldown.OutputBundle

/** The chunk that holds a source file, with every script and style sheet that it imports statically. */
function filesOf(bundle: Bundle, source: string) {
  const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
  const needed = new Set(chunks.filter(({ moduleIds }) => moduleIds.some((id) => id.endsWith(source))))
  if (!needed.size) throw new Error(`No chunk holds ${source}`)
  for (const { imports } of needed) for (const name of imports) needed.add(bundle[name] as Rolldown.OutputChunk)
  return [...needed].flatMap(({ fileName, viteMetadata }) => [fileName, ...(viteMetadata?.importedCss ?? [])])
}

function pageFiles(bundle: Bundle, base: string) {
  const firstLoad = new Set(filesOf(bundle, '/src/main.ts'))
  const filesFor = (source: string) =>
    filesOf(bundle, source).flatMap((file) => (firstLoad.has(file) ? [] : base + file))
  return {
    table: filesFor('/src/table.ts'),
    goodsPage: filesFor('/goodsDetailsPages.vue'),
    campaign: filesFor('/newdouble11.vue'),
  }
}

async function bundleScript({ root, mode, envPrefix, resolve, build: { target } }: ResolvedConfig, files: object) {
  const { output } = (await build({
    configFile: false,
    logLevel: 'warn',
    root,
    mode,
    envPrefix,
    resolve: { alias: resolve.alias },
    define: { PAGE_FILES: JSON.stringify(files) },
    build: {
      target,
      write: false,
      modulePreload: false,
      rolldownOptions: {
        input: join(root, 'src/early/main.ts'),
        // Leaves out every module of which nothing is used, whatever it does when it is imported.
        treeshake: { moduleSideEffects: false },
        output: { format: 'iife' },
      },
    },
  })) as Rolldown.RolldownOutput
  return output[0].code.trim()
}

/** Bundles `src/early/main.ts` into index.html. The development server goes without it. */
export function earlyScript(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'early-script',
    apply: 'build',
    configResolved: (resolved) => void (config = resolved),
    transformIndexHtml: {
      order: 'post',
      async handler(html, { bundle }) {
        const code = await bundleScript(config, pageFiles(bundle!, config.base))
        return html.replace(PLACEHOLDER, () => `<script>${code}</script>`)
      },
    },
  }
}
