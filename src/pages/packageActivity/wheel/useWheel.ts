/*
 * Loads what the wheel needs in one go: the prizes, the member's own tiers and the points. `find`
 * runs these steps in order and `useLoading` keeps the result, from which `tier` picks the one
 * that matches `chosenId`. A spin calls `source.load` again at its end, so whatever `find` returns
 * must stay valid for repeated loads.
 */
import { computed, ref } from 'vue'
import { encryptionAndDecrypt } from '@/common/member/encryptionAndDecrypt'
import { loginRequest } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import { ignoreFailure, request, RequestError } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { round2 } from '@/common/values/prices'
import type { PrizeTier } from './calls'
import { offeredTiers, selectTier } from './tiers'

const NO_TIERS = '获取奖品数据错误,请稍后再试！'

async function findMemberTiers() {
  const fields = { memberId: localStore.getMemberID() }
  const { object } = await request.LumoRequest('LOTTERY/lottery/v1/paymentlevel', fields, { login: true })
  if (!object) throw new RequestError('获取抽奖次数异常')
  return object
}

/**
 * Gives the number in plain form, or as it is stored when decrypting fails. The member's details
 * are then fetched without waiting, so the current call still sends the stored number.
 */
async function findPlainNumber() {
  const stored = localStore.getMobileNumber()
  const plain = await encryptionAndDecrypt.decryptStr(stored).catch(ignoreFailure)
  // A number that cannot be decrypted may be out of date.
  if (plain === undefined) loginRequest.findMemberDetail().catch(ignoreFailure)
  return plain ?? stored
}

async function findScore() {
  const fields = { openId: localStore.getPayOpenid() || undefined, mobileNumber: await findPlainNumber() }
  const { score } = await request.LumoRequest('SNSTC/sns/sso/v1/cardInfo', fields, { login: true, onlyCodeZero: true })
  // An answer without a usable number counts as 0 points. That differs from undefined, which
  // stands for points that could not be read.
  return round2(Number(score) || 0)
}

/** The wheel's tiers, the selected one and the member's points. Without the points the free tier can still be played. */
export function useWheel() {
  const chosenId = ref('')
  // Kept between loads, so the load after a spin asks only for the member's tiers and points.
  let prizeTiers: PrizeTier[] = []

  async function find() {
    if (!prizeTiers.length) prizeTiers = listOf((await request.LumoRequest('LOTTERY/lottery/v1/prize', {})).object)
    if (!prizeTiers.length) throw new RequestError(NO_TIERS)
    const member = isLogin() ? await findMemberTiers() : undefined
    const tiers = offeredTiers(prizeTiers, member)
    if (!tiers.length) throw new RequestError(NO_TIERS)
    // Only the points may fail without failing the load. A guest has none either, and `isMember`
    // tells the two cases apart.
    return { tiers, isMember: !!member, score: member && (await findScore().catch(ignoreFailure)) }
  }

  const source = useLoading(find, { onLoaded: ({ tiers }) => (chosenId.value = selectTier(tiers, chosenId.value)!.id) })
  // Looked up by id, since each load brings new tier objects.
  const tier = computed(() => source.data.value?.tiers.find(({ id }) => id === chosenId.value))

  return { source, chosenId, tier }
}

export type Wheel = ReturnType<typeof useWheel>
