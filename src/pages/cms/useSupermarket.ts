import { ref, shallowRef } from 'vue'
import { cleanTitle, type ShownGoods } from '@/common/goods/goods'
import { searchGoods } from '@/common/goods/searchGoods'
import { goodsListPage } from '@/common/links/goodsListPage'
import { failureText, request } from '@/common/server/request'
import { writeQuery } from '@/host'
import { settings } from '@settings'

/** A brand's or some categories' part of a zone. */
export interface ZoneSection {
  /** 1 is a brand. */
  relationType: number | string
  /** Several joined by ",". */
  brandId?: string | null
  categoriesId?: string | null
  hwadingTitle: string
  subTitle?: string | null
  /** Below the image root. */
  imageUrl?: string | null
}

const isBrand = ({ relationType }: ZoneSection) => Number(relationType) === 1

const linkOf = (section: ZoneSection) =>
  isBrand(section)
    ? `/pages/search/brandPages?${writeQuery({ id: section.brandId?.split(',')[0] ?? '' })}`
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
  goods: goods.slice(0, 3).map((one) => ({ ...one, title: cleanTitle(one.title) })),
})

/** A zone that the marketing service puts together: some brands and categories, each with a taste of its goods. */
export function useSupermarket(configId: string, brandSortType: number) {
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const problem = ref('')
  const activityName = ref('')
  const sections = shallowRef<ReturnType<typeof prepareSection>[]>([])

  const find = (section: ZoneSection) =>
    searchGoods({
      currentPage: 1,
      pageSize: 50,
      isHaveGoods: true,
      ismain: 1,
      ...(isBrand(section)
        ? { brandIds: section.brandId ?? '', sortType: brandSortType }
        : { categoryIds: section.categoriesId ?? '', sortType: 10 }),
    })

  async function load() {
    status.value = 'loading'
    sections.value = []
    let failure = ''
    try {
      const { object } = await request.LumoRequest('MARKETINGTK/prt/life/zone/v1/getByConfigId', { configId })
      activityName.value = object?.activityName ?? ''
      // One after the other, so that what is on the screen stays where it is.
      for (const section of object?.detail ?? []) {
        try {
          const { goods } = await find(section)
          if (!goods.length) continue
          sections.value = [...sections.value, prepareSection(section, goods)]
          status.value = 'ready'
        } catch (error) {
          // The zone is whole without it, unless no other one came.
          failure = failureText(error)
        }
      }
    } catch (error) {
      failure = failureText(error)
    }
    problem.value = failure
    status.value = failure && !sections.value.length ? 'failed' : 'ready'
  }

  return { status, problem, activityName, sections, load }
}
