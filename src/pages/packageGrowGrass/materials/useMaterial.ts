/*
 * Loads one material for reading, either from the server by its id or from the preview that the
 * editor left behind. Both ways end in `toContent`, so a preview is decoded and checked just like
 * a saved material. Loading starts with the page, and failures are thrown for `useLoading` to
 * handle.
 */
import { schemeHandler } from '@/common/links/schemeHandler'
import { useBackSoon } from '@/common/page/backSoon'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { usePageEntry } from '@/common/page/pageEntry'
import { RequestError } from '@/common/server/request'
import { uncodeUtf16 } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { host, onLoad, usePage } from '@/host'
import { settings } from '@settings'
import type { SavedArticle } from '../editor/calls'
import { openGrassPage } from '../openPage'
import { parseBody } from '../post/postBody'
import { authorOf, communityPicture } from '../post/posts'
import { readPicturePreview } from '../post/preview'
import { findMaterial } from './materials'

const AUTHOR = { name: '好物推荐官', avatar: settings.memberImage }

/** Turns "&amp;" and the like into their characters. Only the entities are parsed, never the text around them. */
const decodeEntities = (text: string) =>
  text.replace(/&#?\w+;/g, (entity) => new DOMParser().parseFromString(`<body>${entity}`, 'text/html').body.textContent)

function toContent({ title, coverImage, contentJson }: SavedArticle) {
  // A body that can't be read gives no blocks and is reported as a failure. An empty list of
  // blocks passes, since an empty array is truthy.
  const blocks = parseBody(contentJson)
  if (!blocks) throw new RequestError('素材内容无法读取')
  return {
    title: decodeEntities(uncodeUtf16(title)),
    pictures: listOf(coverImage).map(communityPicture),
    blocks: blocks.map((block) => (block.kind === 'text' ? { ...block, text: decodeEntities(block.text) } : block)),
  }
}

function readPreview() {
  const { title, imgList, mobileContent } = readPicturePreview()
  // The preview holds the body as data, so it is written as JSON first to fit the parser for saved
  // bodies.
  return toContent({ title, coverImage: imgList, contentJson: JSON.stringify(mobileContent) })
}

export function useMaterial() {
  const { id = '', sCode = '', tCode = '', preview } = usePage().query
  const backSoon = useBackSoon()

  async function find() {
    // Comes before the check of the id, because a preview of a new material has none.
    if (preview) return { ...readPreview(), author: authorOf({}) }
    if (!id) throw new NotFoundError('缺少必要参数！')
    const { object } = await findMaterial(id, sCode)
    if (object) return { ...toContent(object), author: AUTHOR }
    // Starts the way back before throwing, so that the message is shown and the page then closes.
    // A missing id, above, only shows its message.
    backSoon()
    throw new NotFoundError('未找到数据！')
  }
  const material = useLoading(find)

  /** The back button always leads to the list, also from a material that a product's page has opened. */
  function openList() {
    // `at(-2)` is the page below this one. If there is none, or it is another page, the list
    // replaces the material, so going back from there doesn't return to it.
    if (host.pages.at(-2)?.route.includes('privateAreaMatterListPage')) schemeHandler.navigateBack()
    else openGrassPage('privateAreaMatterListPage', { jump: 'redirectTo', sCode, tCode })
  }

  usePageEntry({ type: '私域素材详情', value: id })
  onLoad(material.load)

  return { material, openList }
}
