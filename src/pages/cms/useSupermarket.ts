/*
 * Loads a zone by its configuration id and turns its sections into a title, a picture, a link and
 * at most three goods. `findZone` fetches the section list, then `findSections` searches the goods
 * for one section after another. The shallow ref it hands back keeps growing after the first
 * section has ended the loading state, and the computed `sections` unwraps it, so later sections
 * reach the screen without another load.
 */
import { computed, shallowRef } from 'vue'
import { cleanTitle } from '@/common/goods/cleanTitle'
import type { ShownGoods } from '@/common/goods/goods'
import { searchGoods } from '@/common/goods/searchGoods'
import { brandPage, goodsListPage } from '@/common/links/pageAddresses'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { ignoreFailure, request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { pictureAt } from '@/common/values/pictureSize'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import type { ZoneSection } from './calls'

const isBrand = ({ relationType }: ZoneSection) => Number(relationType) === 1

const brandIdsOf = ({ brandId }: ZoneSection) => String(brandId ?? '')

/**
 * A brand section links to its first brand only: a `brandId` of "12,34" opens the page of 12,
 * while the goods search below takes the whole string.
 */
const linkOf = (section: ZoneSection) =>
  isBrand(section)
    ? brandPage(brandIdsOf(section).split(',')[0])
    : goodsListPage({
        listType: 'categoryIDS',
        searchVua: section.categoriesId ?? '',
        sTitle: section.hwadingTitle,
      })

const prepareSection = (section: ZoneSection, goods: ShownGoods[]) => ({
  title: section.hwadingTitle,
  subTitle: section.subTitle ?? '',
  picture: pictureAt(section.imageUrl),
  link: linkOf(section),
  goods: goods.slice(0, 3).map((item) => ({ ...item, title: cleanTitle(item.title) })),
})

export type ShownSection = ReturnType<typeof prepareSection>

const findGoods = (section: ZoneSection, brandSortType: number) =>
  searchGoods({
    currentPage: 1,
    pageSize: 50,
    isHaveGoods: true,
    ismain: 1,
    ...(isBrand(section)
      ? { brandIds: brandIdsOf(section), sortType: brandSortType }
      : { categoryIds: section.categoriesId ?? '', sortType: 10 }),
  })

/**
 * Asks for the sections one after the other, and appends each to those on screen. Resolves as soon as the first is
 * there. A section that fails or has no goods is skipped; a failure is thrown only if no section is left.
 */
function findSections(sections: ZoneSection[], brandSortType: number) {
  // A shallow ref notices only a new value, which is why `append` assigns a new array instead of
  // pushing.
  const shown = shallowRef<ShownSection[]>([])
  let failure: unknown

  return new Promise<typeof shown>((resolve, reject) => {
    async function append(section: ZoneSection) {
      try {
        const { goods } = await findGoods(section, brandSortType)
        // Returns before `resolve`, so an empty section doesn't end the loading state while others
        // may still bring goods.
        if (!goods.length) return
        shown.value = [...shown.value, prepareSection(section, goods)]
        resolve(shown)
      } catch (error) {
        failure = error
        ignoreFailure(error)
      }
    }

    async function appendAll() {
      const pending: Promise<void>[] = []
      for (const section of sections) {
        pending.push(append(section))
        // A section still unanswered after this wait stays in `pending` while the next one starts,
        // so the order on screen can differ from the configured one.
        await waitAtMost(SIDE_CALL_WAIT, pending.at(-1)!)
      }
      // Slow sections are awaited here, before the zone can count as failed or empty.
      await Promise.all(pending)
      if (failure && !shown.value.length) throw failure
    }

    // Settles the promise when no section did: with an empty list if none had goods, or with the
    // last failure. After an earlier `resolve` it has no effect.
    appendAll().then(() => resolve(shown), reject)
  })
}

/** A zone configured in the marketing service: brands and categories, each with three of its goods. */
export function useSupermarket(configId: string, brandSortType: number) {
  async function findZone() {
    if (!configId) throw new NotFoundError('缺少必要参数')
    const { object } = await request.LumoRequest('MARKETINGTK/prt/life/zone/v1/getByConfigId', { configId })
    return {
      activityName: object?.activityName ?? '',
      sections: await findSections(listOf(object?.detail), brandSortType),
    }
  }

  const { data, status, problem, load } = useLoading(findZone)

  return {
    status,
    problem,
    activityName: computed(() => data.value?.activityName),
    sections: computed(() => data.value?.sections.value ?? []),
    load,
  }
}
