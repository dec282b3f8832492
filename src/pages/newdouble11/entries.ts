import type { ActivityBlock, CampaignPage, ConfiguredEntry, ConfiguredGoods } from '@/common/campaigns/campaignPage'
import type { CampaignStyles } from '@/common/campaigns/campaignStyles'
import { listOf } from '@/common/values/listOf'
import { changeUrl } from '@/common/values/secureAddress'

/** The id of the campaign for goods that a shopping card pays. */
export const SHOPPING_CARD_PAGE = '112888'

export interface LinkedPicture {
  image: string
  url: string
}

export interface BlockGoods {
  code: string
  title: string
  picture: string
  price: string
  originPrice: string
  isShielded: boolean
}

export interface Entry extends LinkedPicture {
  title: string
  goods: BlockGoods[]
  /** For the fields that only one kind of block has; read them with `typedText`. */
  configured: ConfiguredEntry
}

export interface Block {
  key: string
  entries: Entry[]
}

export interface Campaign {
  id: string
  page: CampaignPage
  styles: CampaignStyles
  /** A block's index here is part of its click locations, so those that draw nothing are listed too. */
  blocks: Block[]
}

/** Operators fill the fields by hand: codes come as numbers too, and anything may be missing. */
export const typedText = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''
export const addressOf = (value: unknown) => changeUrl(typedText(value))

export const recordsOf = <Item extends object>(list: (Item | null)[] | null | undefined) =>
  listOf(list).filter((item): item is Item => typeof item === 'object' && item !== null)

const readGoods = (goods: ConfiguredGoods): BlockGoods => ({
  code: typedText(goods.code),
  title: typedText(goods.title),
  picture: addressOf(goods.image),
  price: typedText(goods.price),
  originPrice: typedText(goods.originPrice),
  isShielded: goods.supplierName === 'shield',
})

export const readEntries = (block: ActivityBlock): Entry[] =>
  recordsOf(block.value).map((configured) => ({
    image: addressOf(configured.image_url),
    url: addressOf(configured.url),
    title: typedText(configured.title),
    goods: recordsOf(configured.products).map(readGoods),
    configured,
  }))

/** An entry's numbered pictures from `first` to `last`; a missing one leaves an empty place. */
export const numberedPictures = ({ configured }: Entry, first: number, last: number): LinkedPicture[] =>
  Array.from({ length: last - first + 1 }, (_, index) => ({
    image: addressOf(configured[`data${first + index}`]),
    url: addressOf(configured[`url${first + index}`]),
  }))

export const has = (blocks: Block[], wanted: string) => blocks.some(({ key }) => key === wanted)

/** Of several blocks with this key, the last one counts. */
export const entriesOf = (blocks: Block[], wanted: string) =>
  blocks.findLast(({ key }) => key === wanted)?.entries ?? []
export const firstEntry = (blocks: Block[], wanted: string): Entry | undefined => entriesOf(blocks, wanted)[0]
