import background from '@/static/posters/annual.webp'
import expert from '@/static/posters/grade-expert.webp'
import global from '@/static/posters/grade-global.webp'
import master from '@/static/posters/grade-master.webp'
import professional from '@/static/posters/grade-professional.webp'
import superBuyer from '@/static/posters/grade-super.webp'
import { whiteWordmarkUrl } from './pictures'
import { posterOn, text } from './views'

/** The card of each buyer title, 540 × 782. Its lower third is free for text. */
export const gradeCards: Record<string, string | undefined> = {
  购物大神: master,
  全球买手: global,
  超级买手: superBuyer,
  购物达人: expert,
  专业买家: professional,
}

/** The share card of the yearly statement. It has no QR code. */
export function get_annualStatement({ title, days }: { title: string; days: number | string }) {
  const card = gradeCards[title]
  return posterOn(background, 621, 1104, [
    ...(card ? [{ type: 'image', url: card, left: 40, top: 180, width: 540, height: 782 } as const] : []),
    text(`相遇 ${days} 天 是属于我们的双向奔赴`, 84, 730, 24),
    { type: 'image', url: whiteWordmarkUrl(), left: 220, top: 1008, width: 180, height: 45 },
  ])
}
