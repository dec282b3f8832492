import { h, type VNode } from 'vue'
import type { CampaignPage } from '@/common/campaigns/campaignPage'
import type { Claim } from './claims'
import ClaimRow from './component/claim-row.vue'
import PictureGrid, { type GridLayout } from './component/picture-grid.vue'
import type { Block, Campaign, Entry } from './entries'

interface PlacedBlock extends Block {
  /** The first entry, for rows that accept only blocks with entries. */
  first: Entry
  clickLoc: number
}

export interface BlockRow {
  /** Whether a configured block counts at all. */
  accepts: (entries: Entry[], page: CampaignPage) => boolean
  /** Missing for blocks that only supply data to another block or to the page. */
  draw?: (block: PlacedBlock, campaign: Campaign) => VNode | false | undefined
}

export const hasPicture = (entries: Entry[]) => !!entries[0]?.image
const hasEntries = (entries: Entry[]) => entries.length > 0

interface PictureOptions extends GridLayout {
  /** Names of the campaign's styles for the block and for each picture. */
  style?: string
  itemStyle?: string
  /** Click locations carry the picture's index instead of 0. */
  tracksIndex?: boolean
  /** The key in click locations, where the reports expect another than the block's own. */
  trackedAs?: string
  open?: (url: string) => void
}

export function drawPictures(block: PlacedBlock, { styles }: Campaign, options: PictureOptions) {
  const { style, itemStyle, tracksIndex, trackedAs = block.key, ...props } = options
  return h(PictureGrid, {
    ...props,
    pictures: block.entries,
    style: styles.named(style),
    itemStyle: styles.named(itemStyle),
    locate: (index: number) => `${block.clickLoc}-${tracksIndex ? index : 0},${trackedAs}`,
  })
}

export const onlyFirst = (block: PlacedBlock) => ({ ...block, entries: block.entries.slice(0, 1) })

/** Linked pictures. */
export const pictures = (options: PictureOptions): BlockRow => ({
  accepts: hasEntries,
  draw: (block, campaign) => drawPictures(block, campaign, options),
})

/** One linked picture from edge to edge. */
export const banner = (height: number): BlockRow => ({
  accepts: hasPicture,
  draw: (block, campaign) => drawPictures(onlyFirst(block), campaign, { height }),
})

/** A section's heading: one picture without a link. */
export const title = (style?: string, accepts = hasPicture): BlockRow => ({
  accepts,
  draw: (block, campaign) => drawPictures(onlyFirst(block), campaign, { height: 130, style, isPlain: true }),
})

interface ClaimOptions {
  columns?: 2 | 3
  height: number
  style?: string
  claim: Claim
}

/** Pictures that claim something: all of them in columns, or the first alone. */
export function drawClaims(block: PlacedBlock, { styles }: Campaign, { style, ...props }: ClaimOptions) {
  const { entries, clickLoc, key } = props.columns ? block : onlyFirst(block)
  return h(ClaimRow, {
    ...props,
    entries,
    style: styles.named(style),
    locate: (index) => `${clickLoc}-${index},${key}`,
  })
}

export const claims = (options: ClaimOptions): BlockRow => ({
  accepts: hasEntries,
  draw: (block, campaign) => drawClaims(block, campaign, options),
})

export const list = (draw?: BlockRow['draw']): BlockRow => ({ accepts: hasEntries, draw })
