import { browser } from './browser'
import type { Platform } from './types'

export * from './types'

/** The phone as it is; a wrapped app and tests put their own in its place. */
export const platform: Platform = { ...browser }

export const usePlatform = (parts: Partial<Platform>) => void Object.assign(platform, parts)
export const useBrowserPlatform = () => void Object.assign(platform, browser)
