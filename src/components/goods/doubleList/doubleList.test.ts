/*
 * Mounts the product grid and the product table with the same goods and checks what they show and
 * emit. The first group of tests runs once for each of the two; the later ones cover points on
 * which they differ or which only one is asked about. Raw records pass through `prepareItem`
 * first, so the tests cover that step together with the components.
 */
import { mount } from '@vue/test-utils'
import { describe, expect, it, vi } from 'vitest'
import { prepareItem, type GoodsSource } from '@/common/goods/goods'
import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore } from '@/common/storage/localStore'
import SingleTable from '@/components/goods/singleTable/singleTable.vue'
import { trackClick } from '@/trackClick'
import { openShop } from '@gateway/testing'
import DoubleList from './doubleList.vue'

/**
 * A product in stock with a category. Each test overrides just the fields it is about.
 */
const goods = (fields: GoodsSource): GoodsSource => ({
  singleCode: 'S1',
  materTitle: '面霜',
  categoryPathText: '美妆护肤:面霜',
  salesPrice: 50,
  localStock: 5,
  ...fields,
})

/**
 * The cast gives both components one type for `mount`. The directive has to be registered here
 * because no app does it in a test.
 */
function show(list: typeof DoubleList | typeof SingleTable, items: GoodsSource[], props: Record<string, unknown> = {}) {
  const wrapper = mount(list as typeof DoubleList, {
    props: { dataList: items.map(prepareItem), ...props },
    global: { directives: { trackClick } },
  })
  const titles = () => wrapper.findAll('.title').map((title) => title.text())
  // The first argument of each emit, in order, or undefined if the event was never sent.
  const sent = (name: string) => wrapper.emitted(name)?.map((values) => (values as unknown[])[0])
  return { wrapper, titles, sent }
}

const brandInPromotion = goods({ materTitle: '精选特价', activityType: 'LABEL', isStrictSelection: 'Y' })

describe.each([
  { name: 'grid', list: DoubleList },
  { name: 'table', list: SingleTable },
])('$name', ({ list }) => {
  it('emits the index in the list, counting hidden items', async () => {
    openShop()
    const items = [
      goods({ materTitle: '无分类', categoryPathText: null }),
      brandInPromotion,
      goods({ materTitle: '眼霜' }),
    ]
    const { wrapper, titles, sent } = show(list, items, { show_Select_brands: true, lumo_private_location: 3 })

    expect(titles()).toEqual(['眼霜'])
    await wrapper.get('.title').trigger('click')
    await wrapper.get('[aria-label="加入购物车"]').trigger('click')

    expect(sent('details')).toEqual([2])
    expect(sent('clickAddCar')).toEqual([2])
    // The location from the props, then the same index in the full list.
    expect(wrapper.get('[data-lumo-click-loc]').attributes('data-lumo-click-loc')).toBe('3-2')
  })

  it('emits the link for a product of a content floor', async () => {
    // With `dataType` "home" the target is the product's link, not its index.
    const { wrapper, sent } = show(list, [goods({ app_url: 'https://shop/sp-S1.html' })], { dataType: 'home' })
    await wrapper.get('.title').trigger('click')
    expect(sent('details')).toEqual(['https://shop/sp-S1.html'])
  })

  it('asks a guest to log in instead of adding', async () => {
    openShop({ guest: true })
    const toast = vi.spyOn(showPrompt, 'LUMOshowToast')
    const { wrapper, sent } = show(list, [goods({})])
    await wrapper.get('[aria-label="加入购物车"]').trigger('click')
    expect(toast).toHaveBeenCalledWith('您未登录，请登录')
    expect(sent('clickAddCar')).toBeUndefined()
  })

  it('marks a sold-out product and hides its cart button', () => {
    // The stock is given as text here, where a plain truth test would take "0" for a positive
    // stock.
    const { wrapper } = show(list, [goods({ localStock: '0' })])
    expect(wrapper.text()).toContain('已抢光')
    expect(wrapper.find('[aria-label="加入购物车"]').exists()).toBe(false)
  })
})

it('shows a points price only with showIntegral', () => {
  const items = [goods({ isIntegralItem: 'Y', integralItemPrice: 20, integralItemValue: 3000 })]
  expect(show(DoubleList, items, { showIntegral: true }).wrapper.text()).toContain('￥20+3000积分')
  // The same product falls back to its ordinary price.
  expect(show(DoubleList, items).wrapper.text()).toContain('￥50')
})

it('shows list and group prices only in tables that ask for them', () => {
  // Set for both checks below, so the first one proves that the stored setting alone doesn't bring
  // up the list price.
  localStore.setStorageSync('originPriceShow', 1)
  const items = [goods({ originPrice: 80, groupPrice: 45 })]
  const textOf = (props: Record<string, unknown>) => show(SingleTable, items, props).wrapper.get('.info').text()
  expect(textOf({})).not.toMatch(/80|45/)
  // The pattern also fixes the order: group price first, list price after it.
  expect(textOf({ showOriginPrice: true, showGroupPrice: true })).toMatch(/拼团价 ￥45.*￥80/)
})

it('shows activity pictures where they belong, and deleted products only in the grid', () => {
  const items = [
    { img_url: 'https://shop/a.png', h5_url: 'https://shop/a' },
    { img_url: 'https://shop/b.png', h5_url: 'https://shop/b', location: 1 },
    goods({ materTitle: '已删', delete: 1 }),
  ]
  const grid = show(DoubleList, items)
  const table = show(SingleTable, items)
  expect([grid.wrapper.findAll('.activity').length, grid.titles()]).toEqual([1, ['已删']])
  expect([table.wrapper.findAll('.activity').length, table.titles()]).toEqual([2, []])
})
