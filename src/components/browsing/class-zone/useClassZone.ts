import { shallowReactive } from 'vue'
import { prepareGoods, type GoodsSource, type ShownGoods } from '@/common/goods/goods'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { ignoreFailure } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { changeUrl } from '@/common/values/secureAddress'
import type { CmsFloor, FloorData } from '@/components/browsing/content-floors/cmsFloor'
import { findContent } from '@/components/browsing/content-floors/findContent'
import { settings } from '@settings'

export type ClassEntry = FloorData['new_goodstab_left'][number]

interface LinkedPicture {
  img_url: string
  h5_url?: string
  app_url?: string
  title?: string
}

/** One class of the zone: its goods, or linked pictures. */
interface ClassSection {
  name: string
  isGrid: boolean
  goods: ShownGoods[]
  pictures: { picture: string; link: string; title: string }[]
  status: 'loading' | 'more' | 'end' | 'failed'
  /** The load-more bar; left out when the first response already held everything. */
  hasFooter: boolean
  load: () => Promise<void>
}

const NEWEST = '新品'

const itemsOf = <Item>(floor: CmsFloor | undefined) => listOf(floor?.data as Item[] | undefined).filter(Boolean)

/** Two columns show the last two-picture floor with items; one column shows the page's first floor, of any kind. */
async function findPictures({ special_id, data_layout }: ClassEntry) {
  const { floors } = await findContent(special_id)
  const pairs = floors.filter(({ template_id }) => template_id === 'new_banner_2image')
  const floor = data_layout === 'one_column' ? pairs.length && floors[0] : pairs.findLast((one) => itemsOf(one).length)
  return itemsOf<LinkedPicture>(floor || undefined).map(({ img_url, h5_url, app_url, title = '' }) => ({
    picture: changeUrl(img_url),
    link: h5_url || app_url || '',
    title,
  }))
}

/** The last floor with items counts. */
async function findListedGoods(id: string) {
  const { floors } = await findContent(id)
  return itemsOf<GoodsSource>(floors.findLast((floor) => itemsOf(floor).length)).map(prepareGoods)
}

const searchOf = (source: string): GoodsSearchFields =>
  source === NEWEST ? { sortViewType: false, sortType: 1 } : { sortViewType: true, categoryName: source }

function openSection(entry: ClassEntry, pageSize: number): ClassSection {
  const { title, subtitle, data_layout, data_type, interface_url, special_id } = entry
  // Editors leave a single character in a field that they mean to be empty.
  const isSearched = data_type !== 'image' && (interface_url ?? '').length > 1
  let page = 0

  /** Resolves to whether there may be another page. */
  async function loadMore(section: ClassSection) {
    if (isSearched) {
      const { goods, entries } = await searchGoods({
        currentPage: page + 1,
        pageSize,
        isHaveGoods: true,
        ...searchOf(interface_url),
        storehouseId: settings.jdStorehouseId,
        ismain: 1,
      })
      page += 1
      // Goods that the server has added meanwhile push others onto the next page.
      const listed = new Set(section.goods.map(({ code }) => code))
      section.goods = [...section.goods, ...goods.filter(({ code }) => !listed.has(code))]
      return entries.length >= pageSize
    }
    // A class without any source stays empty.
    if (special_id && data_type === 'image') section.pictures = await findPictures(entry)
    else if (special_id) section.goods = await findListedGoods(special_id)
    return false
  }

  const section: ClassSection = shallowReactive({
    name: subtitle || title,
    isGrid: data_layout === 'two_column',
    goods: [],
    pictures: [],
    status: 'more',
    hasFooter: true,
    async load() {
      if (section.status === 'loading' || section.status === 'end') return
      section.status = 'loading'
      try {
        section.status = (await loadMore(section)) ? 'more' : 'end'
        const isEmpty = !section.goods.length && !section.pictures.length
        section.hasFooter = section.status === 'more' || page > 1 || isEmpty
      } catch (error) {
        ignoreFailure(error)
        section.status = 'failed'
      }
    },
  })
  return section
}

/** Creates the sections of a zone and starts loading all of them at once. */
export function openSections(entries: ClassEntry[], pageSize: number) {
  const sections = entries.map((entry) => openSection(entry, pageSize))
  for (const section of sections) void section.load()
  return sections
}

export function clickLocation({ isGrid, pictures }: ClassSection, index: number) {
  const oneColumn = pictures.length ? '05' : '03'
  return `${isGrid ? '04' : oneColumn}-${index},京东专区`
}
