/*
 * Feeds `readCampaignStyles` a web style sheet and JSON client styles, and checks which source
 * wins for each part and how lengths are converted.
 */
import { expect, it } from 'vitest'
import { readCampaignStyles } from './campaignStyles'

const style = `
  .box { background: url(https://a.b/c.png) #123456 }
  .side_nav { right: 0; width: 1.2rem }
  .tunhuo_list3:nth-child(1) { background: #ff0000; }
  .tunhuo_list3:nth-child(2) { background: #00ff00; }`

// Empty, cut off, not an object, or holding unusable members: each must fall back to the sheet
// instead of throwing.
it.each(['', '{"box":', 'null', '{"box":"","tunhuo_list3_dd_style":7}'])(
  'takes the style sheet when the client styles are %j',
  (uniapp_style) => {
    // The rail keeps only its width: 1.2rem * 75 is 90rpx, and `right` is dropped.
    expect(readCampaignStyles({ style, uniapp_style })).toMatchObject({
      box: 'background:url(https://a.b/c.png) #123456;',
      sideNav: 'width:calc(90 * var(--rpx));',
      fourPictureLists: ['background:#ff0000;', 'background:#00ff00;'],
    })
  },
)

it('lets client styles replace the style sheet, but add to the side rail', () => {
  const members = { box: 'color:red', side_nav: 'opacity:.5', tunhuo_list3_dd_style: ['top:2rpx'] }
  expect(readCampaignStyles({ style, uniapp_style: JSON.stringify(members) })).toMatchObject({
    box: 'color:red',
    sideNav: 'width:calc(90 * var(--rpx));opacity:.5',
    fourPictureLists: ['top:calc(2 * var(--rpx))'],
  })
})

it('reads the styles inside bk_recommend, unless a member beside it has a value', () => {
  // `bk_list1` beside the record replaces "b", while the empty `bk_list1_a` is filtered out, so
  // "c" stays.
  const members = { bk_recommend: { bk_recommend: 'a', bk_list1: 'b', bk_list1_a: 'c' }, bk_list1: 'd', bk_list1_a: '' }
  const { named } = readCampaignStyles({ uniapp_style: JSON.stringify(members) })
  expect(['bk_recommend', 'bk_list1', 'bk_list1_a'].map(named)).toEqual(['a', 'd', 'c'])
})
