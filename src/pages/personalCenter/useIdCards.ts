/*
 * Reads the consignees' ID cards and offers them as a list with deletion. `findIdCards` returns
 * the numbers unformatted, because the upload form compares them; the list alone passes its rows
 * through `shownCard`, so formatted numbers never reach that comparison.
 */
import type { IdentityCard } from '@/common/delivery/identityRecords'
import { useOwnList } from '@/common/page/ownList'
import { request } from '@/common/server/request'
import { toFormat } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { changeUrl } from '@/common/values/secureAddress'
import { textOf } from '@/common/values/sentValues'

/** The consignees' ID cards, up to 50. */
export async function findIdCards() {
  // One page is all that is asked for, so a 51st card would be absent here.
  const fields = { pageSize: 50, pageIndex: 1 }
  const { object } = await request.LumoRequest('MEMBERTK/identity/v1/findList', fields, { login: true })
  return listOf(object?.result).map((card) => ({
    ...card,
    id: textOf(card.id),
    number: textOf(card.number),
    status: textOf(card.status),
  }))
}

const shownCard = (card: IdentityCard) => ({
  ...card,
  number: toFormat(card.number, 6, 8),
  fontImgUrl: changeUrl(card.fontImgUrl),
  backImgUrl: changeUrl(card.backImgUrl),
})

export function useIdCards() {
  const list = useOwnList(async () => (await findIdCards()).map(shownCard))

  // The last function holds for rows without this id, an empty list included.
  const remove = ({ id }: IdentityCard) =>
    list.change(
      '是否删除该身份证信息？',
      () => request.LumoRequest('MEMBERTK/identity/v1/delete', { id }, { login: true }),
      (rows) => rows.every((row) => row.id !== id),
    )

  return { list, remove }
}
