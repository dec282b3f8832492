import { join } from 'node:path'
import { normalizePath } from 'vite'

interface Modules {
  getModuleInfo: (id: string) => { importedIds: string[] } | null
}

/** Puts `entry` and all modules that it imports statically into the chunk `name`. */
function importedBy(entry: string, name: string) {
  const needed = new Set<string>()

  function follow(id: string, modules: Modules) {
    if (needed.has(id)) return
    needed.add(id)
    for (const imported of modules.getModuleInfo(id)?.importedIds ?? []) follow(imported, modules)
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
export const chunkGroups = (root: string) =>
  [
    { name: 'vue', test: /node_modules[/\\](@vue|vue)[/\\]/ },
    importedBy(join(root, 'index.html'), 'first'),
    // The few shared blocks that a linked campaign needs, so that it does without the three large chunks below.
    sharedBy(join(root, 'src/pages/newdouble11/newdouble11.vue'), 'page-core'),
    importedBy(join(root, 'src/table.ts'), 'table'),
    { name: 'widgets', test: /node_modules[/\\]@?vant/, minShareCount: 8 },
    // What the goods page shares with other pages. It is fetched ahead at every start anyway.
    sharedBy(join(root, 'src/pages/goodsDetails/goodsDetailsPages.vue'), 'page-basics'),
  ].map((group, index, all) => ({ ...group, priority: all.length - index }))
