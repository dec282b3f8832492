import { useLoading } from '@/common/page/loading'
import { request, RequestError } from '@/common/server/request'
import { useZoneCoupons } from './useZoneCoupons'
import { useZoneGoods } from './useZoneGoods'
import type { Zone } from './zones'

/** A single code may come as a number. */
const codesOf = (list?: string | number | null) =>
  String(list ?? '')
    .split(',')
    .filter(Boolean)

async function findConfiguration() {
  const { object } = await request.LumoRequest('MARKNEW//mark/cms/newManConf', {})
  if (!object) throw new RequestError('请求失败')
  return { batchCodes: codesOf(object.couponsBatchCode), goodsCodes: codesOf(object.welfareTwo) }
}

/** A zone's configuration names its coupons and products, which then load side by side. */
export function useZone(zone: Zone) {
  const coupons = useZoneCoupons(zone)
  const goods = useZoneGoods(zone)
  const configuration = useLoading(findConfiguration, {
    keepsContent: true,
    onLoaded({ batchCodes, goodsCodes }) {
      void coupons.load(batchCodes)
      void goods.load(goodsCodes)
    },
  })
  return { configuration, coupons, goods }
}
