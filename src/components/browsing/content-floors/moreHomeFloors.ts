import { changeUrl } from '@/common/base/formatString'
import OverturnCommodity from './overturnCommodity.vue'
import { pageFloors } from './pageFloors'
import { drawnBy, withPictures, type Prepare } from './prepareFloors'
import Samples from './samples.vue'
import SamplesTwo from './samplesTwo.vue'

/** The page path of a block may lack its first "/". */
const asPath = (path: string) => (path.startsWith('/') ? path : `/${path}`)

export const moreHomeFloors: Prepare = {
  ...pageFloors,

  flip_single_group_product_one({ data }) {
    const goods = withPictures(data)
    if (goods.length < 8) return
    const groups = Array.from({ length: Math.floor(goods.length / 4) }, (_, group) =>
      goods.slice(4 * group, 4 * group + 4),
    )
    return drawnBy(OverturnCommodity, { groups })
  },

  hotcommodity({ data }) {
    const blocks = data.map((block) => ({
      ...block,
      jumpUrl: asPath(block.jumpUrl),
      // Shorter ones are leftovers of an emptied field.
      imgUrl: (block.imgUrl ?? '').length > 6 ? changeUrl(block.imgUrl) : '',
      products: withPictures(block.products),
    }))
    const [first, second] = blocks
    if (!first) return
    return second ? drawnBy(SamplesTwo, { blocks: [first, second] }) : drawnBy(Samples, { block: first })
  },
}
