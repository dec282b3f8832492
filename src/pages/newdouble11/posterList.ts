/*
 * Picks the content of a campaign's poster from its blocks: large pictures first, then paired
 * ones, then the goods of the first `hot_makeup` entry.
 */
import { entriesOf, SHOPPING_CARD_PAGE, type Block } from './entries'

export type PosterList =
  | { share_type: 'list1' | 'list2'; poster_list: { image_url: string }[] }
  | { share_type: 'list3'; poster_list: { image: string; title: string; price: string }[] }

/** What a campaign's long poster shows. Without a fitting block the campaign has the plain poster. */
export function posterListOf(pageId: string, blocks: Block[]): PosterList | undefined {
  // The last block with at least three entries wins; once found, the pairs are not tried, even if
  // it has no pictures.
  const column = blocks.findLast(({ key, entries }) => ['bk1', 'bk_list1'].includes(key) && entries.length > 2)
  const pairs = entriesOf(blocks, 'bk_list2')
  // Cut before filtering, so entries without a picture leave fewer than ten.
  const pictures = (column?.entries ?? pairs).slice(0, 10).flatMap(({ image }) => (image ? { image_url: image } : []))
  if (pictures.length && pageId !== SHOPPING_CARD_PAGE) {
    return { share_type: column ? 'list1' : 'list2', poster_list: pictures }
  }
  const goods = (entriesOf(blocks, 'hot_makeup')[0]?.goods ?? [])
    .slice(0, 9)
    .flatMap(({ picture, title, price, isShielded }) =>
      picture && !isShielded ? { image: picture, title, price } : [],
    )
  return goods.length ? { share_type: 'list3', poster_list: goods } : undefined
}
