import type { PosterGoods } from '@/common/goods/detailRecords'
import type { TemplateContent } from '@/common/share/posters/long'

export interface PosterListRow {
  poster_id: string | number
  poster_name: string | null
  poster_time: string
  /** "Y" if the member may edit the poster. */
  is_edit: string
}

export interface PosterTemplate extends TemplateContent {
  id: string | number
  title: string
  example_img_show: string
}

interface PosterDetail {
  id: string | number
  poster_name: string | null
  tmpl_id: string | number
  tmpl_content?: Partial<TemplateContent> | null
  /** Where the poster's QR code leads; empty for the poster's own page. */
  jump_link: string | null
  poster_list: PosterGoods[] | null
}

declare module '@/common/calls' {
  interface Calls {
    'DEDEDI/api/sharePoster/getPosterList': {
      via: 'LumoRequest_LUMOGAPI_php_two'
      fields: { mobile: string; page: number; rows: number }
      reply: Reply & { data: { data: PosterListRow[] | null; totalCount: number | string } | null }
    }
    'DEDEDI/api/sharePoster/getPosterDetail': {
      via: 'LumoRequest_LUMOGAPI_php_two'
      fields: { id: string }
      reply: Reply & { data: PosterDetail | null }
    }
    'DEDEDI/api/sharePoster/getSharePosterTmpl': {
      via: 'GET'
      fields: {}
      reply: Reply & { data: PosterTemplate[] | null }
    }
    'DEDEDI/api/sharePoster/addSharePoster': {
      via: 'LumoRequest_LUMOGAPI_php_two'
      /** `tmplContent`: JSON of `TemplateContent`. */
      fields: { tmplId: string; title: string; tmplContent: string; mobile: string; jumpUrl?: string }
      reply: Reply
    }
    'DEDEDI/api/sharePoster/editPoster': {
      via: 'LumoRequest_LUMOGAPI_php_two'
      /** `posterContent`: JSON of all `PosterGoods`, which replace the old ones. Without `jumpUrl` the link is emptied. */
      fields: { id: string; title: string; posterContent: string; mobile: string; jumpUrl?: string }
      reply: Reply
    }
  }
}
