// Each setting is an export of its own, so that the script in index.html carries only those that it reads.
export * as settings from './settingValues'
