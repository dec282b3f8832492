interface Modules {
  getModuleInfo: (id: string) => { importedIds: string[] } | null
}

/**
 * Puts all modules that `entry` imports statically into one chunk. Otherwise the bundler would make a separate file
 * for each group that another page shares, and the first screen would wait for about thirty files.
 */
export function firstLoad(entry: string) {
  const needed = new Set<string>()

  function follow(id: string, modules: Modules) {
    if (needed.has(id)) return
    needed.add(id)
    for (const imported of modules.getModuleInfo(id)?.importedIds ?? []) follow(imported, modules)
  }

  return (id: string, modules: Modules) => {
    if (!needed.size) follow(entry, modules)
    return needed.has(id) ? 'first' : null
  }
}
