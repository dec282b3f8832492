import { shallowReactive } from 'vue'
import { changeUrl } from '@/common/base/formatString'
import { prepareGoods, type GoodsSource, type ShownGoods } from '@/common/goods/goods'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { failureText, request } from '@/common/server/request'
import type { CmsFloor, FloorData } from '@/components/browsing/content-floors/cmsFloor'
import { settings } from '@settings'

export type ClassEntry = FloorData['new_goodstab_left'][number]

interface LinkedPicture {
  img_url: string
  h5_url?: string
  app_url?: string
  title?: string
}

/** One class of the zone with its goods, or with pictures that lead on. */
export interface ClassSection {
  name: string
  isGrid: boolean
  goods: ShownGoods[]
  pictures: { picture: string; link: string; title: string }[]
  status: 'loading' | 'more' | 'end' | 'failed'
  problem: string
  load: () => Promise<void>
}

const NEWEST = '新品'

const floorsOf = async (id: string): Promise<CmsFloor[]> =>
  (await request.LumoRequest('DEDEDI/api/cms/index', { id })).data ?? []

const itemsOf = <Item>(floor: CmsFloor | undefined) => (floor?.data ?? []) as unknown as Item[]

/** A narrow section shows the first floor of its content page as soon as that has a floor of two pictures. */
async function findPictures({ special_id, data_layout }: ClassEntry) {
  const floors = await floorsOf(special_id)
  const pairs = floors.filter(({ template_id }) => template_id === 'new_banner_2image')
  const floor = data_layout === 'one_column' ? pairs.length && floors[0] : pairs.findLast((one) => itemsOf(one).length)
  return itemsOf<LinkedPicture>(floor || undefined).map(({ img_url, h5_url, app_url, title = '' }) => ({
    picture: changeUrl(img_url),
    link: h5_url || app_url || '',
    title,
  }))
}

const searchOf = (source: string): GoodsSearchFields =>
  source === NEWEST ? { sortViewType: false, sortType: 1 } : { sortViewType: true, categoryName: source }

function openSection(entry: ClassEntry, pageSize: number): ClassSection {
  const { subtitle, data_layout, data_type, interface_url, special_id } = entry
  // One character is what is left of an emptied field.
  const isSearched = (interface_url ?? '').length > 1
  let page = 0

  async function loadMore(section: ClassSection) {
    if (data_type === 'image') section.pictures = await findPictures(entry)
    else if (!isSearched) {
      section.goods = itemsOf<GoodsSource>((await floorsOf(special_id)).at(-1)).map(prepareGoods)
    } else {
      const { goods, totalsNum } = await searchGoods({
        currentPage: page + 1,
        pageSize,
        isHaveGoods: true,
        ...searchOf(interface_url),
        storehouseId: settings.jdStorehouseId,
        ismain: 1,
      })
      page += 1
      section.goods = [...section.goods, ...goods]
      return page * pageSize < totalsNum
    }
    return false
  }

  const section: ClassSection = shallowReactive({
    name: subtitle,
    isGrid: data_layout === 'two_column',
    goods: [],
    pictures: [],
    status: 'more',
    problem: '',
    async load() {
      if (section.status === 'loading' || section.status === 'end') return
      section.status = 'loading'
      try {
        section.status = (await loadMore(section)) ? 'more' : 'end'
      } catch (error) {
        section.problem = failureText(error)
        section.status = 'failed'
      }
    },
  })
  return section
}

/** The classes of a content page; each fills itself, in any order. */
export function openSections(entries: ClassEntry[], pageSize: number) {
  const sections = entries.map((entry) => openSection(entry, pageSize))
  for (const section of sections) void section.load()
  return sections
}
