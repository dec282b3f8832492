// Apart from `formatString`, because the first load needs only these.

/** The stand-in shop has no certificate. It serves the client itself, or runs on the same machine. */
const keepsHttp = (address: string) =>
  address.startsWith(location.origin + '/') || /^http:\/\/(localhost|127\.0\.0\.1)[:/]/.test(address)

export const httpChangeHttps = (address: string) =>
  address.startsWith('https://') || keepsHttp(address) ? address : address.replace('http:', 'https:')

/** Upgrades the server's picture and video addresses to https. */
export function changeUrl(address: string | null | undefined) {
  if (!address) return ''
  return address.includes('https') || keepsHttp(address) ? address : address.replace('http://', 'https://')
}
