import { settings } from '@settings'

/** The address of the gateway that this build talks to. */
export const apiBase = () => (settings.isDebug ? settings.debugApiHost : settings.apiHost)
