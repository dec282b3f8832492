/*
 * Checks that a section sorted before its turn is requested once, with the sort. `loadOnce` asks
 * for S1 and waits for a frame; meanwhile the second section is sorted, so its unsorted load is
 * skipped.
 */
import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import type { Entry } from './entries'
import { useSections } from './useSections'

const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'

const entry = (idstrs: string) => ({ title: idstrs, configured: { idstrs } }) as Entry

it('keeps the sort of a section that was sorted before its turn to load', async () => {
  const shop = openShop()
  const { loadOnce, select, sortBy } = useSections([entry('S1'), entry('S654000191586')])

  const loaded = loadOnce()
  select(1)
  await Promise.all([loaded, sortBy('销量')])

  expect(shop.calls(SEARCH)).toMatchObject([{ singleCodes: 'S1' }, { singleCodes: 'S654000191586', sortType: '10' }])
})
