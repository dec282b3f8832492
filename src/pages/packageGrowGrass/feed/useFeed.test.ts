/*
 * Tests the feed against the test gateway: switching tabs, paging, liking, and the conversion of
 * single posts. Replies that are held back or lost bring about the orders of events that are hard
 * to reach by hand, such as a tab's reply that comes too late or a like that outlives its list.
 */
import { expect, it } from 'vitest'
import { findPost, savePost } from '@gateway/model/community/posts'
import { held, lostReply, noNetwork, openShop } from '@gateway/testing'
import { toFeedPost } from './feedPosts'
import { useFeed } from './useFeed'

const LIST = 'GROWGRASS/recommend/content/v1/findListByParamsWap'
const AGREE = 'GROWGRASS/recommend/content/v1/agree'

async function openFeed(tab = 0) {
  const feed = useFeed()
  await feed.choose(tab)
  return feed
}

it("drops a tab's reply that arrives after the next tab's", async () => {
  const shop = openShop()
  const feed = useFeed()
  const late = held()
  // Tab 0 is sent as "1", so only the first tab's reply is held back while the others answer as
  // usual.
  shop.reply(LIST, (call, usual) => (call.fields.tabType === '1' ? late.reply(call, usual) : usual()))

  const picks = feed.choose(0)
  await feed.choose(2)
  late.release()
  await picks

  // Each row must have at least four cells, as the posts of tab 2 do. An empty list would fail
  // too, since its set is empty.
  expect(new Set(feed.posts.rows.value.map(({ cells }) => cells.length >= 4))).toEqual(new Set([true]))
})

it('lists no review twice when another is released between two pages', async () => {
  const { shop } = openShop()
  const { reviews } = await openFeed(3)
  // The newest review can push a row of the first page onto the second, which would then bring it
  // again.
  savePost(shop, { ...findPost(shop, '2002')!, id: 'new', releasedAt: shop.now() })

  await reviews.loadNext()

  const ids = reviews.rows.value.map(({ id }) => id)
  expect([ids.length, new Set(ids).size]).toEqual([19, 19])
})

// `before` is the status and count in the list, `after` what the card shows. A count in the reply
// wins; without one the old count moves by one but not below 0, so -3 ends at 0. Without a network
// nothing changes.
it.each([
  { before: ['L', 1], reply: { likeStatus: 'U', agreeNum: 0 }, after: [false, 0] },
  { before: ['U', 4], reply: { likeStatus: 'L', agreeNum: 9 }, after: [true, 9] },
  { before: ['U', 4], reply: { likeStatus: 'L' }, after: [true, 5] },
  { before: ['L', -3], reply: { likeStatus: 'U' }, after: [false, 0] },
  { before: ['L', 4], reply: {}, after: [true, 5] },
  { before: ['U', 4], reply: { returnCode: 200, likeStatus: 'L' }, after: [true, 5] },
  { before: ['U', 4], reply: noNetwork, after: [false, 4] },
])('a like turns $before into $after by the reply $reply', async ({ before: [likeStatus, agreeNum], reply, after }) => {
  const shop = openShop()
  // The id is a number here, while `like` gets the string '7'; the match works because
  // `toFeedPost` makes every id a string.
  shop.reply(LIST, { returnCode: '0', cbls: [{ id: 7, likeStatus, agreeNum }] })
  shop.reply(AGREE, typeof reply === 'function' ? reply : { returnCode: 0, ...reply })
  const feed = await openFeed()

  await feed.like('7')

  const { isLiked, count } = feed.posts.rows.value[0]!.like
  expect([isLiked, count]).toEqual(after)
})

it('shows a like whose reply was lost', async () => {
  const shop = openShop()
  shop.reply(AGREE, lostReply)
  const feed = await openFeed()

  await feed.like('1002')

  expect(feed.posts.rows.value.find(({ id }) => id === '1002')!.like.isLiked).toBe(true)
})

it('sends one like for a double tap, and shows it on a list that was loaded again meanwhile', async () => {
  const shop = openShop()
  const feed = await openFeed()
  const late = held()
  shop.reply(AGREE, late.reply)

  // Neither tap is awaited, so the second comes while the first still waits for its reply.
  const taps = [feed.like('1002'), feed.like('1002')]
  // Loads the rows anew, so the like must be entered in the list as it is when the reply comes,
  // not in the rows that were tapped.
  await feed.choose(1)
  late.release()
  await Promise.all(taps)

  expect(shop.calls(AGREE)).toHaveLength(1)
  expect(feed.posts.rows.value.filter(({ like }) => like.isLiked).map(({ id }) => id)).toEqual(['1002'])
})

it.each([
  { releaseTimeStr: '2021年8月5日 15:24', date: '2021-8-5' },
  { releaseTimeStr: '15:24', date: '' },
])('dates a post of "$releaseTimeStr" as "$date"', ({ releaseTimeStr, date }) => {
  expect(toFeedPost({ releaseTimeStr }).date).toBe(date)
})

// At its own shape the picture would be ten times as wide as high. The width also comes as a
// string here and the height as a number.
it('keeps a very wide single picture within the card', () => {
  const item = { showType: 'image', videoUrl: 'a.png', videoImgweight: '2000', videoImgHeight: 200 }

  expect(toFeedPost({ coverImageObject: [item] }).cells[0]!.box.width).toBe(570)
})
