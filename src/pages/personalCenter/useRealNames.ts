/*
 * Loads the member's real names and offers deletion, choice of the default, adding and editing.
 * `remove` and `setDefault` hand `list.change` a question, a request and a test of the rows.
 * `open` passes a name to the form page through storage, and the form empties that entry after a
 * successful save. The form also uses `findRealNames` to see whether a name has arrived.
 */
import { computed } from 'vue'
import type { RealName } from '@/common/delivery/identityRecords'
import { schemeHandler } from '@/common/links/schemeHandler'
import { useOwnList } from '@/common/page/ownList'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { toFormat } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { textOf } from '@/common/values/sentValues'

const LIMIT = 5

export const isCertified = ({ certification }: RealName) => certification === '1'
/**
 * `findRealNames` leaves `defaultStatus` as received, so it is converted here: 1 and "1" both
 * count.
 */
export const isDefaultName = ({ defaultStatus }: RealName) => String(defaultStatus) === '1'

/**
 * `idNo` is a formatted copy. `realIdcard` has to stay whole, because `setDefault` sends it and
 * the form compares it.
 */
export async function findRealNames() {
  const fields = { memberId: localStore.getMemberID() }
  const { object } = await request.LumoRequest('MEMBERTK/realName/v1/findRealNameList', fields, { login: true })
  return listOf(object?.result).map((name) => ({
    ...name,
    id: textOf(name.id),
    realName: textOf(name.realName),
    realIdcard: textOf(name.realIdcard),
    certification: textOf(name.certification),
    idNo: toFormat(name.realIdcard, 6, 8),
  }))
}

/** The member's real names for cross-border purchases. */
export function useRealNames() {
  const list = useOwnList(findRealNames)
  const isFull = computed(() => list.rows.value.filter(isDefaultName).length >= LIMIT)
  /** Uncertified names are shown only when the list is full, so that they can be deleted. */
  const shown = computed(() => (isFull.value ? list.rows.value : list.rows.value.filter(isCertified)))

  const remove = ({ id }: RealName) =>
    list.change(
      '是否删除该实名人信息？',
      () => request.LumoRequest('MEMBERTK/realName/v1/deleteRealName', { realNameId: id }, { login: true }),
      (rows) => rows.every((row) => row.id !== id),
    )

  // Sends nothing for a name that is already the default or is not certified.
  async function setDefault(name: RealName) {
    if (isDefaultName(name)) return
    if (!isCertified(name)) return showPrompt.LUMOshowToast('请先进行实名认证！')
    const fields = {
      realNameId: name.id,
      defaultStatus: '1' as const,
      memberId: localStore.getMemberID(),
      name: name.realName,
      number: name.realIdcard,
    }
    // Unlike the test in `remove`, this one fails on an empty list: the row has to be there and be
    // the default.
    await list.change(
      '是否设置为账户默认实名人？',
      () => request.LumoRequest('MEMBERTK/realName/v1/updateRealName', fields, { login: true }),
      (rows) => rows.some((row) => row.id === name.id && isDefaultName(row)),
    )
  }

  // The name is not in the URL, so it must be stored before the page opens. The empty value from
  // `add` replaces a name left by an earlier edit.
  function open(name: RealName | '') {
    localStore.setStorageSync('realNameInfo', name)
    schemeHandler.gotoPage('../personalCenter/realNameAuthentication?isLogin=1')
  }

  function add() {
    if (isFull.value) showPrompt.LUMOshowToast(`帐号实名认证人不能超过${LIMIT}个`)
    else open('')
  }

  /** A certified name cannot be edited. */
  function edit(name: RealName) {
    if (!isCertified(name)) open(name)
  }

  return { list, shown, isFull, remove, setDefault, add, edit }
}
