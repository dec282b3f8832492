import { join } from 'node:path'
import { normalizePath } from 'vite'

interface Modules {
  getModuleInfo: (id: string) => { importedIds: string[] } | null
}

const VANT = /node_modules[/\\]@?vant/
const VANT_INDEX = '/vant/es/index.mjs'
const WIDGET_STYLES = /(?<=\/vant\/es\/[\w-]+)\/style\/index\.mjs$/

/** Vant's index imports every widget. Those that a module uses are known by their styles, which `vantStyles` adds. */
function importsOf(id: string, modules: Modules) {
  if (id.endsWith(VANT_INDEX)) return []
  const imported = modules.getModuleInfo(id)?.importedIds ?? []
  return WIDGET_STYLES.test(id) ? [...imported, id.replace(WIDGET_STYLES, '/index.mjs')] : imported
}

/** Puts `entry` and all modules that it imports statically into the chunk `name`. */
function importedBy(entry: string, name: string) {
  const needed = new Set<string>()

  function follow(id: string, modules: Modules) {
    if (needed.has(id)) return
    needed.add(id)
    for (const imported of importsOf(id, modules)) follow(imported, modules)
  }

  return {
    debugName: name,
    name(id: string, modules: Modules) {
      if (!needed.size) follow(normalizePath(entry), modules)
      return needed.has(id) ? name : null
    },
  }
}

/** Like `importedBy`, but only the modules that `page` shares with other pages. */
const sharedBy = (page: string, name: string) => ({
  ...importedBy(page, name),
  test: (id: string) => !id.includes('/src/pages/'),
  minShareCount: 2,
})

/**
 * Left alone, the bundler makes a file of each group of modules that some pages share: about thirty for the home tab,
 * and as many for the goods page. A module goes to the first rule that takes it, so no page adds to an earlier chunk.
 * The exception is Vue, which is one module: a built-in that any page uses is in the first load.
 */
export function chunkGroups(root: string) {
  const goodsPage = join(root, 'src/pages/goodsDetails/goodsDetailsPages.vue')
  return [
    { name: 'vue', test: /node_modules[/\\](@vue|vue)[/\\]/ },
    importedBy(join(root, 'index.html'), 'first'),
    // The few shared blocks that a linked campaign needs, so that it does without the larger chunks below.
    sharedBy(join(root, 'src/pages/newdouble11/newdouble11.vue'), 'page-core'),
    // The next three are what the goods page shares with other pages. A link opens it without the rest.
    importedBy(join(root, 'src/pages/goodsDetails/component/goodsOpening.vue'), 'goods-opening'),
    { ...importedBy(goodsPage, 'basic-widgets'), test: VANT },
    sharedBy(goodsPage, 'page-basics'),
    importedBy(join(root, 'src/table.ts'), 'table'),
    { name: 'widgets', test: VANT, minShareCount: 8 },
  ].map((group, index, all) => ({ ...group, priority: all.length - index }))
}
