interface Modules {
  getModuleInfo: (id: string) => { importedIds: string[] } | null
}

/**
 * Names the chunk of the first load: our modules that `entry` imports without waiting. Else the bundler would give
 * each group of them that some page shares a file of its own, and the first screen would wait for thirty.
 */
export function firstLoad(entry: string) {
  const needed = new Set<string>()

  function follow(id: string, modules: Modules) {
    if (needed.has(id) || /node_modules[/\\]vant/.test(id)) return
    needed.add(id)
    for (const imported of modules.getModuleInfo(id)?.importedIds ?? []) follow(imported, modules)
  }

  return (id: string, modules: Modules) => {
    if (!needed.size) follow(entry, modules)
    return needed.has(id) ? 'first' : null
  }
}
