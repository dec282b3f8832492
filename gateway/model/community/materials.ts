/*
 * Keeps the texts and pictures that staff can pass on to customers: one general greeting and one
 * material for each subject of the post topics. The list is built from the demo contents and then
 * changed in place, so saved materials appear in later searches. Searching filters and sorts a
 * copy, while saving checks the product first and then appends or overwrites. Who may read is
 * decided by a separate check that the caller has to make.
 */
import { topics } from '../../data/postTopics'
import { coded, Refusal, slice, type Shop } from '../../kit'
import { HOUR } from '../../time'
import { allGoods, findGoods } from '../goods/goods'
import { DEMO_MOBILE, isEmployee, type Member } from '../member/members'
import { subjectsOf } from './demoPosts'

/** Texts are stored as they were sent, with coded emoji. */
interface MaterialContent {
  title: string
  goodsCode?: string
  /** Relative to the image root. */
  pictures: string[]
  /** The body as JSON. */
  body: string
}

interface Material extends MaterialContent {
  id: string
  createdAt: number
}

/**
 * Ids are this number plus the position in the list. They stay unique because materials are
 * appended and not removed here.
 */
const FIRST_ID = 500

/** Store staff read and write materials; the demo distributor may only read them. */
export const mayReadMaterials = (member?: Member) => isEmployee(member) || member?.mobile === DEMO_MOBILE

/**
 * The greeting has no `goodsCode`, so a search by goods code leaves it out.
 */
function demoContents(shop: Shop): MaterialContent[] {
  const greeting = {
    title: coded('社群早安问候语☀️'),
    pictures: [],
    body: JSON.stringify([{ txt: coded('早上好呀🌷\n今天想找什么好物？在群里说一声，我来帮你挑。') }]),
  }
  const forProducts = topics.flatMap((topic) =>
    subjectsOf(allGoods(shop), topic).map(({ goods, picture, headline, remark }) => ({
      title: coded(headline),
      goodsCode: goods.code,
      pictures: [picture.path, goods.pictures[0]!],
      body: JSON.stringify([
        { txt: `【朋友圈文案】\n${goods.title}\n${remark}` },
        { img: `/pic/${goods.pictures[0]}` },
        { txt: coded('【群内话术】\n想了解的朋友私信我，帮你看看适不适合💜') },
      ]),
    })),
  )
  return [greeting, ...forProducts]
}

/**
 * The first is 3 hours old and each further one 19 hours older: 3, 22, 41 and so on.
 */
const materials = slice((shop): Material[] =>
  demoContents(shop).map((content, index) => ({
    ...content,
    id: String(FIRST_ID + index),
    createdAt: shop.now() - (3 + index * 19) * HOUR,
  })),
)

export const productCodeOf = (shop: Shop, { goodsCode = '' }: Material) => findGoods(shop, goodsCode)?.productCode

/**
 * Returns the stored object itself, which `saveMaterial` relies on to edit it in place.
 */
export const findMaterial = (shop: Shop, id: string) => materials(shop).find((material) => material.id === id)

/** Newest first. */
export const findMaterials = (shop: Shop, goodsCode?: string, productCode?: string) =>
  materials(shop)
    .filter((material) => !goodsCode || material.goodsCode === goodsCode.toUpperCase())
    .filter((material) => !productCode || productCodeOf(shop, material) === productCode)
    .sort((first, second) => second.createdAt - first.createdAt)

/** With an `id`, it replaces the whole content of that material. */
export function saveMaterial(shop: Shop, content: Required<MaterialContent>, id?: string) {
  // Takes the code from the goods found, not the one sent, because searches compare with the
  // stored code exactly. The check comes before both ways of writing, so a refused save changes
  // nothing.
  const goodsCode = findGoods(shop, content.goodsCode)?.code
  if (!goodsCode) throw new Refusal('单品编码不存在')
  const all = materials(shop)
  // With 13 materials stored, the next id is "513". The place in the list does not matter, as
  // `findMaterials` sorts by time.
  if (!id) return void all.push({ ...content, goodsCode, id: String(FIRST_ID + all.length), createdAt: shop.now() })
  const material = findMaterial(shop, id)
  if (!material) throw new Refusal('素材不存在')
  // The id and creation time are not part of the content, so an edited material keeps its place in
  // the order. The catalogue's code comes last to replace the one sent.
  Object.assign(material, content, { goodsCode })
}
