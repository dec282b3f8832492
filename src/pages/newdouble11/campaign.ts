import type { FunctionalComponent } from 'vue'
import type { CampaignPage } from '@/common/campaigns/campaignPage'
import { posterColors } from '@/common/share/posterColor'
import { blockTable } from './blockTable'
import { readEntries, recordsOf, type Block, type Campaign } from './entries'

/** Leaves out the blocks that are unknown, empty or broken. Headers go first, wherever they were configured. */
export function readBlocks(page: CampaignPage) {
  const blocks: Block[] = []
  for (const configured of recordsOf(page.list)) {
    const block = { key: configured.key, entries: readEntries(configured) }
    if (!blockTable.get(block.key)?.accepts(block.entries, page)) continue
    if (block.key === 'header') blocks.unshift(block)
    else blocks.push(block)
  }
  return blocks
}

/** The colour of the page's own words on the operators' background: white, unless that is pale. */
export function inkOf({ styles }: Campaign) {
  const background = /background[^;]*?(#[\da-f]{3,6})\b/i.exec(styles.box)?.[1]
  return background ? posterColors(background).color : 'var(--on-color)'
}

/** One component for each block that draws something. */
export const viewsOf = (campaign: Campaign): FunctionalComponent[] =>
  campaign.blocks.flatMap((block, clickLoc) => {
    const { draw } = blockTable.get(block.key)!
    return draw ? () => draw({ ...block, first: block.entries[0]!, clickLoc }, campaign) : []
  })
