// What `LumoRequest` sends. The script in index.html sends the same, so this file must not import Vue or `localStore`.
import { settings } from '@settings'
import { md5, signedText, type Fields } from './signing'

export const commonFields = () => ({ channel: 'Mobile', clientId: 'orvell', terminalType: settings.terminalType })

export const shopFields = (now: string, appVersion: string) => ({
  ...commonFields(),
  t: now,
  version: '300',
  version_v1: appVersion,
})

export const shopSignature = (fields: Fields, token?: { authorizationCode: string }) => ({
  h: md5(signedText(fields) + (token ? `&appKey=${token.authorizationCode}` : '')),
})
