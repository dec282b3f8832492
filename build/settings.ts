import { loadEnv } from 'vite'

/** Settings without a default. The client cannot sign calls without them. */
const REQUIRED = [
  'SHOP_API_HOST',
  'SHOP_WEB_ROOT',
  'SHOP_SIGN_KEY_SHOP',
  'SHOP_SIGN_KEY_ACTIVITY',
  'SHOP_SIGN_KEY_GATEWAY',
  'SHOP_SIGN_KEY_JSON',
]

export function missingSettings(mode: string, folder: string) {
  const env = loadEnv(mode, folder, 'SHOP_')
  return REQUIRED.filter((name) => !env[name])
}
