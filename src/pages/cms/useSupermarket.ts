import { computed, shallowRef } from 'vue'
import { cleanTitle } from '@/common/goods/cleanTitle'
import type { ShownGoods } from '@/common/goods/goods'
import { searchGoods } from '@/common/goods/searchGoods'
import { brandPage, goodsListPage } from '@/common/links/pageAddresses'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { ignoreFailure, request } from '@/common/server/request'
import { settings } from '@settings'
import type { ZoneSection } from './calls'

const isBrand = ({ relationType }: ZoneSection) => Number(relationType) === 1

const brandIdsOf = ({ brandId }: ZoneSection) => String(brandId ?? '')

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
  picture: section.imageUrl ? settings.imageRoot + section.imageUrl : '',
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
 * Loads the sections one after the other, so that each is appended below those on screen. A section that fails or has
 * no goods is skipped; a failure is thrown only if no section is left.
 */
async function* findSections(sections: ZoneSection[], brandSortType: number) {
  let failure: unknown
  let hasAny = false
  for (const section of sections) {
    const found = await findGoods(section, brandSortType).catch((error) => {
      failure = error
      ignoreFailure(error)
    })
    if (!found?.goods.length) continue
    hasAny = true
    yield prepareSection(section, found.goods)
  }
  if (failure && !hasAny) throw failure
}

/** A zone configured in the marketing service: brands and categories, each with three of its goods. */
export function useSupermarket(configId: string, brandSortType: number) {
  const sections = shallowRef<ShownSection[]>([])

  /** The page is ready as soon as its first section is. */
  async function findZone() {
    if (!configId) throw new NotFoundError('缺少必要参数')
    const { object } = await request.LumoRequest('MARKETINGTK/prt/life/zone/v1/getByConfigId', { configId })
    const rest = findSections(object?.detail ?? [], brandSortType)
    const { value: first } = await rest.next()
    return { activityName: object?.activityName ?? '', first, rest }
  }

  async function append(rest: AsyncIterable<ShownSection>) {
    for await (const section of rest) sections.value = [...sections.value, section]
  }

  const { data, status, problem, load } = useLoading(findZone, {
    onLoaded({ first, rest }) {
      sections.value = first ? [first] : []
      void append(rest)
    },
  })

  return { status, problem, activityName: computed(() => data.value?.activityName), sections, load }
}
