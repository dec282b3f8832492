/** The "百万补贴" campaign. It has a layout of its own, and its product pages offer no open groups. */
export const SUBSIDY_CAMPAIGN = '1464'
