import { expect, it } from 'vitest'
import { changeUrl } from './secureAddress'

it.each([
  ['http://pic.shop/a.webp', 'https://pic.shop/a.webp'],
  ['http://pic.shop/a.webp?from=https://b', 'http://pic.shop/a.webp?from=https://b'],
  [location.origin + '/pic/a.webp', location.origin + '/pic/a.webp'],
  ['', ''],
])('rewrites %s to %s', (address, secure) => expect(changeUrl(address)).toBe(secure))
