/*
 * Serves findChosenItems content pages of several shapes and checks that it returns the first
 * floor's items without gaps, and an empty array when that floor holds no list or the page has no
 * floors.
 */
import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import { findChosenItems } from './findContent'

const goods = { singleCode: 'S1' }

it.each([
  { what: 'goods with a gap', data: [{ data: [null, goods] }], chosen: [goods] },
  {
    what: 'a flash sale first',
    data: [{ template_id: 'flash', data: { flashList: [] } }, { data: [goods] }],
    chosen: [],
  },
  { what: 'an empty floor', data: [{ data: null }], chosen: [] },
  { what: 'no floors', data: null, chosen: [] },
])('mixes only goods into a list: $what', async ({ data, chosen }) => {
  openShop().reply('DEDEDI/api/cms/index', { code: '0', page_title: '', data })
  expect(await findChosenItems('1002')).toEqual(chosen)
})
