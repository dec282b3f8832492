import { localStore } from '@/common/storage/localStore'
import { onShopClock } from '@/common/values/dates'
import { utf16toEntities } from '@/common/values/formatString'
import type { BodyElement } from './calls'
import { bodyElements, type BodyBlock } from './postBody'
import { openCommunityPage } from './posts'

interface PicturePreview {
  title: string
  datetime: string
  /** Relative to the image root. */
  imgList: string[]
  mobileContent: BodyElement[]
}

interface VideoPreview {
  /** Relative to the video root. */
  videoUrl: string
  /** Relative to the image root. */
  coverUrl: string
  /** As typed. */
  info: string
}

const PREVIEW_QUERY = { isLogin: '1', preview: 'true' }

/** Shows an unsaved picture post. `title` is as typed, `pictures` are relative to the image root. */
export function previewPicturePost(draft: { title: string; pictures: string[]; body: BodyBlock[] }) {
  localStore.setStorageSync('textImgPreview', {
    title: utf16toEntities(draft.title),
    datetime: onShopClock().format('YYYY年MM月DD日 H:mm:ss'),
    imgList: draft.pictures,
    mobileContent: bodyElements(draft.body),
  } satisfies PicturePreview)
  openCommunityPage('growGrassDetailsPicture', PREVIEW_QUERY)
}

export function previewVideoPost(draft: VideoPreview) {
  localStore.setStorageSync('videoPreview', draft)
  openCommunityPage('growGrassDetailsVideo', PREVIEW_QUERY)
}

export const readPicturePreview = () => localStore.readRecord<Partial<PicturePreview>>('textImgPreview') ?? {}
export const readVideoPreview = () => localStore.readRecord<Partial<VideoPreview>>('videoPreview') ?? {}
