/*
 * Checks useOpenGroups and groupToJoin without a page: which groups fill the carousel, when
 * fillers are requested and which group a tap joins. Names of one letter let a carousel page be
 * read as a text such as "Cw".
 */
import { expect, it } from 'vitest'
import { TimeTransformation } from '@/common/values/dates'
import { noNetwork, openShop } from '@gateway/testing'
import { HOUR } from '@gateway/time'
import { groupToJoin } from './openGroups'
import { useOpenGroups } from './useOpenGroups'

const REAL = 'ORDERTK/order/group/findValidGroupByItemId'
const FILLERS = 'ORDERTK/order/group/findInventedValidGroupByItemId'

const inHours = (hours: number) => TimeTransformation(Date.now() + hours * HOUR)
/**
 * `joins` is what makes a group real; `filler` leaves it out.
 */
const real = (name: string, joinsed = 1, hours = 1) => ({
  id: name,
  mobileNumber: name,
  joins: 5,
  joinsed,
  outTime: inHours(hours),
})
const filler = (name: string | number) => ({ mobileNumber: name, outTime: inHours(1) })

async function load(result: object[] | null, fillers: object[] | null) {
  const shop = openShop()
  shop.reply(REAL, { returnCode: 0, object: { result } })
  shop.reply(FILLERS, { returnCode: 0, object: fillers })
  // False stands for the public page, the only one with fillers and pairs.
  const groups = useOpenGroups(() => 'item', false)
  await groups.load()
  const pages = () => groups.pages.value.map((page) => page.map(({ name }) => name).join(''))
  return { shop, groups, pages }
}

it.each([
  { heads: 'ABCDEFG', fillers: 'wxyz', shown: ['AB', 'CD', 'EF'], fillerCalls: 0 },
  { heads: 'ABC', fillers: 'wxyz', shown: ['AB', 'Cw', 'xy'], fillerCalls: 1 },
  { heads: 'AB', fillers: 'w', shown: ['AB'], fillerCalls: 1 },
  { heads: 'A', fillers: '', shown: [], fillerCalls: 1 },
])('shows the groups $heads with the fillers "$fillers" as $shown', async ({ heads, fillers, shown, fillerCalls }) => {
  // The group "over" ended an hour ago and must count nowhere. With the heads ABC and the fillers
  // wxyz seven groups remain; the limit of six drops z.
  const { shop, groups, pages } = await load(
    [real('over', 1, -1), ...[...heads].map((name) => real(name))],
    [...fillers].map(filler),
  )

  expect(pages()).toEqual(shown)
  expect(groups.real.value).toHaveLength(heads.length)
  expect(shop.calls(FILLERS)).toHaveLength(fillerCalls)
})

it('lets a filler stand for the first real group with the fewest members', async () => {
  const { groups } = await load([real('A', 3), real('B', 1), real('C', 1)], [filler('喝拿铁🐱的人')])
  // Three real groups and one filler make two pairs, so the fourth is the filler.
  const [first, , , last] = groups.pages.value.flat()

  expect(last!.name).toBe('喝拿铁🐱...')
  // B and C both have one member, and the earlier one wins.
  expect(groupToJoin(last!, groups.real.value)?.id).toBe('B')
  expect(groupToJoin(first!, groups.real.value)?.id).toBe('A')
  // Without a real group there is nothing to join, and `join` opens a new group instead.
  expect(groupToJoin(last!, [])).toBeUndefined()
})

it('lists fillers whose number is not a text', async () => {
  const { pages } = await load([], [filler(13800138000), filler('w')])
  expect(pages()).toEqual(['1380...w'])
})

it('offers no real group after a failed call', async () => {
  const { shop, groups, pages } = await load([real('A')], [filler('w'), filler('x')])
  // Before this the page showed A and w. The failure empties the real groups, and the fillers
  // close up to "wx".
  shop.reply(REAL, noNetwork)

  await groups.load()

  expect([groups.real.value, pages()]).toEqual([[], ['wx']])
})
