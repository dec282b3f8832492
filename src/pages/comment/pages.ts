/*
 * Gives each of the comment pages its title.
 */
import type { PageRow } from '@/host'

export default {
  myComments: { title: '我的评论' },
  commentsEdit: { title: '编辑评论' },
  goodsComments: { title: '好物评论' },
} satisfies Record<string, PageRow>
