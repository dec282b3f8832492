import { browser } from './browser'
import type { Platform } from './types'

export * from './types'

/** The browser implementation by default; a wrapped app and tests replace it. */
export const platform: Platform = { ...browser }

export const usePlatform = (parts: Partial<Platform>) => void Object.assign(platform, parts)
export const useBrowserPlatform = () => void Object.assign(platform, browser)
