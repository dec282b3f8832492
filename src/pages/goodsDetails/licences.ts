import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { settings } from '@settings'

/** The addresses of the licence pictures of a product's supplier. */
export async function findLicences(code: string) {
  const { object } = await request.LumoRequest('PRODUCT/supplier/v1/findAptitude', { code })
  return listOf(object?.imageList).map((path) => settings.imageRoot + path)
}
