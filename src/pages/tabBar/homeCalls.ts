/** An entry of the home tab's title menu. */
export interface TitleMenuEntry {
  title: string
  /** Id of its content page. */
  h5_url: string
  /** Pictures of the head; only the first entry's count. */
  bg_image1: string
  bg_image2: string
  bg_image3: string
  /** Ground behind the floors. */
  bg_color: string
}

declare module '@/common/calls' {
  interface Calls {
    'DEDEDI/api/cms/getNewTitles': { fields: {}; reply: Reply<null> & { navs: TitleMenuEntry[] | null } }
    /** What new customers are offered: codes joined by ",". */
    'MARKNEW//mark/cms/newManConf': {
      fields: {}
      reply: Reply<{ couponsBatchCode: string; welfareTwo: string } | null>
    }
  }
}
