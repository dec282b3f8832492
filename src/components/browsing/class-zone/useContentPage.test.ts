/*
 * Tests how a content page is put together from the pages that its goods tabs name, and what is
 * left of it when parts fail or lack a list. `load` resolves once there is something to show;
 * further pages are appended afterwards, which is why the tests wait for them separately.
 */
import { expect, it, vi } from 'vitest'
import { noNetwork, openShop } from '@gateway/testing'
import { useContentPage } from './useContentPage'

const CONTENT = 'DEDEDI/api/cms/index'
const picture = { img_url: 'https://shop.test/1.webp', app_url: '/pages/my/setPage' }

it('appends the pages that its goods tabs name, each once', async () => {
  const shop = openShop({ guest: true })
  // The pages form a ring. Page 3 names page 1 again, which is already part of the content, so the
  // chain ends there.
  const next: Record<string, string> = { 1: '2', 2: '3', 3: '1' }
  shop.reply(CONTENT, ({ fields }) => ({
    returnCode: '0',
    page_title: { 1: '第一页', 2: '', 3: '第三页' }[fields.id!],
    data: [
      { template_id: 'new_carousel', data: [picture] },
      { template_id: 'new_goodstab', data: [{ special_id: Number(next[fields.id!]) }] },
    ],
  }))
  const content = useContentPage('1')
  await content.load()
  // Page 2 has no title and keeps this one; page 3 then replaces it.
  expect(content.title.value).toBe('第一页')
  await vi.waitFor(() => expect(content.title.value).toBe('第三页'))
  // One carousel from each page; the goods tabs themselves aren't drawn.
  expect(content.floors.value).toHaveLength(3)
  expect(shop.calls(CONTENT).map(({ id }) => id)).toEqual(['1', '2', '3'])
})

it('fails as a whole if it only consists of goods tabs and they cannot be loaded', async () => {
  const shop = openShop({ guest: true })
  const tab = (special_id: string) => ({ template_id: 'new_goodstab', data: [{ special_id }] })
  const carousel = { template_id: 'new_carousel', data: [picture] }
  const pages: Record<string, object[]> = { 1: [tab('2'), tab('3')], 2: [carousel], 3: [carousel] }
  const answer = ({ fields }: { fields: Record<string, string | undefined> }) => ({
    returnCode: '0',
    data: pages[fields.id!],
  })
  // Page 1 has nothing to draw, so page 2 is requested within the load itself, and its failure
  // fails the whole. Once something is shown, a failed page would merely be left out.
  shop.reply(CONTENT, (call) => (call.fields.id === '1' ? answer(call) : noNetwork()))
  const content = useContentPage('1')
  await content.load()
  expect(content.status.value).toBe('failed')

  shop.reply(CONTENT, answer)
  await content.load()
  // The load ends with the carousel of page 2; that of page 3 follows in the background.
  expect(content.floors.value).toHaveLength(1)
  await vi.waitFor(() => expect(content.floors.value).toHaveLength(2))
})

it('shows its floors when the zone or its offers have no list', async () => {
  // The offers hold an object instead of a list: the zone is still read, with an empty strip, and
  // only the carousel counts as a floor.
  const floors = [
    { template_id: 'new_carousel', data: [picture] },
    { template_id: 'goodthing_default', data: {} },
    { template_id: 'new_goodstab_left', data: [{ title: '面霜' }] },
  ]
  openShop({ guest: true }).reply(CONTENT, { returnCode: '0', data: floors })
  const content = useContentPage('1')
  await content.load()
  expect([content.floors.value.length, content.zone.value?.strip]).toEqual([1, []])
})

it('shows the class zone of an appended page', async () => {
  const pages: Record<string, object> = {
    1: { template_id: 'new_goodstab', data: [{ special_id: '2' }] },
    2: { template_id: 'new_goodstab_left', data: [{ title: '面霜' }] },
  }
  openShop({ guest: true }).reply(CONTENT, ({ fields }) => ({ returnCode: '0', data: [pages[fields.id!]] }))
  const content = useContentPage('1')
  await content.load()
  // The zone of page 2 counts as something to show, so the search for further pages stops there
  // even without a floor.
  await vi.waitFor(() => expect(content.zone.value?.classes).toEqual([{ title: '面霜' }]))
})

// Four icons share the width that is left: (616 - 4 * 60) / 4 = 94. From six on, the gap is fixed
// at 44.
it.each([
  { icons: 4, gap: 94 },
  { icons: 6, gap: 44 },
])('spreads $icons icons', async ({ icons, gap }) => {
  const data = [{ template_id: 'new_iconbar', data: Array.from({ length: icons }, () => picture) }]
  openShop({ guest: true }).reply(CONTENT, { returnCode: '0', page_title: '', data })
  const content = useContentPage('1')
  await content.load()
  expect(content.floors.value[0]!.props).toMatchObject({ gap })
})
