// Where the measured things are in the client and in the bare page: addresses and selectors.

export const LIST_LENGTH = 500
export const FEED_LENGTH = 300
const LINKED_GOODS = 'S654000191586'
const CAMPAIGN = '/#/pages/newdouble11/newdouble11?pageId='
const TOP_PAGE = 'section.frame:not(.under)'

export const client = (name, origin) => ({
  name,
  origin,
  // With an order, so that no pop-up for new customers covers the page.
  storage: { lumo_other_info: '{"orderCount":1}' },
  link: `/#/pages/goodsDetails/goodsDetailsPages?code=${LINKED_GOODS}`,
  list: (columns) => `/#/pages/development/goodsList?count=${LIST_LENGTH}&columns=${columns}`,
  /** The two long ones: with a menu, and with a category rail. */
  campaigns: { menu: `${CAMPAIGN}113437`, categories: `${CAMPAIGN}112911` },
  feed: {
    address: '/#/pages/packageGrowGrass/pages/growGrassIndex',
    tab: '上新',
    selectors: { card: '.post-card', cardName: '.retract', cardPicture: 'img.picture' },
  },
  selectors: {
    floorGoods: '.home .strip > li',
    card: '.goods-cell',
    cardName: '.title',
    cardPicture: 'img.picture',
    name: `${TOP_PAGE} h1`,
    price: `${TOP_PAGE} .lumo-price`,
    picture: `${TOP_PAGE} img`,
  },
})

export const barePage = (origin) => ({
  name: 'bare page',
  origin,
  storage: {},
  link: '/?goods=linked',
  list: (columns) => `/?columns=${columns}`,
  selectors: {
    floorGoods: '#floors img',
    card: '.goods',
    cardName: '.title',
    cardPicture: 'img.picture',
    name: 'h1',
    price: '#page .price',
    picture: '#page img',
  },
})
