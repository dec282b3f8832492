/*
 * Mounts the short link button with a fake shop and a clipboard that records, so that requests and
 * copied texts can be counted.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { platform, useBrowserPlatform, usePlatform } from '@/platform'
import { openShop } from '@gateway/testing'
import LumoShortLink from './lumoShortLink.vue'

const SERVICE = 'ESHK/api/services/generate/slink'

// Puts back the platform that watchClipboard replaced, which would otherwise stay in place for
// later tests.
afterEach(useBrowserPlatform)

function watchClipboard() {
  const copied: string[] = []
  usePlatform({ clipboard: { ...platform.clipboard, write: async (text) => void copied.push(text) } })
  return copied
}

it('copies the short link from the second tap on, for guides only', async () => {
  const shop = openShop({ guest: true })
  const copied = watchClipboard()
  expect(mount(LumoShortLink).find('button').exists()).toBe(false)

  // The button depends on this stored tag, so it is set before the second mount.
  localStore.setLumo_DG_state({ tag: 'ABC12345' })
  const area = mount(LumoShortLink).get('button')
  await area.trigger('click')
  // The first tap sends no request.
  expect(shop.calls(SERVICE)).toHaveLength(0)

  await area.trigger('click')
  await expect.poll(() => copied).toHaveLength(1)
  expect(shop.calls(SERVICE)).toHaveLength(1)
  expect(copied[0]).toMatch(/^https?:/)
})
