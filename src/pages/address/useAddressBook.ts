import { ref, shallowRef } from 'vue'
import { findAddresses } from '@/common/deliveryAddress'
import type { RecvAddress } from '@/common/deliveryCalls'
import { localStore } from '@/common/localStore'
import { newestOnly } from '@/common/newestOnly'
import { oneAttempt } from '@/common/oneAttempt'
import { failureText, request } from '@/common/request'
import { schemeHandler } from '@/common/schemeHandler'
import { showPrompt } from '@/common/showPrompt'

/** The server keeps no more of them. */
export const ADDRESS_LIMIT = 10

export const isDefault = (address: Pick<RecvAddress, 'isDefault'>) => String(address.isDefault) === '1'

/** The address saved last is the one that its owner looks for. */
function savedFirst(addresses: RecvAddress[]) {
  const savedId = String(localStore.getStorageSync('recvAddressId'))
  const isSaved = ({ recvAddressId }: RecvAddress) => String(recvAddressId) === savedId
  return [...addresses.filter(isSaved), ...addresses.filter((address) => !isSaved(address))]
}

export function useAddressBook() {
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const addresses = shallowRef<RecvAddress[]>([])
  const problem = ref('')
  const ask = newestOnly()

  async function load() {
    const isCurrent = ask()
    if (status.value === 'failed') status.value = 'loading'
    try {
      const found = await findAddresses()
      if (!isCurrent()) return
      addresses.value = savedFirst(found)
      status.value = 'ready'
    } catch (error) {
      const text = failureText(error)
      if (!isCurrent()) return
      problem.value = text
      status.value = 'failed'
    }
  }

  const change = oneAttempt(
    async (path: 'MEMBERTK/address/v1/delete' | 'MEMBERTK/address/v1/editDefault', id: string, message: string) => {
      if (!(await showPrompt.confirm({ title: '通知', message }))) return
      try {
        await request.LumoRequest(path, { recvAddressId: id }, { login: true })
      } catch (error) {
        showPrompt.LUMOshowToast(failureText(error))
        return
      }
      showPrompt.LUMOshowToast('操作成功！')
      await load()
    },
  )

  const remove = ({ recvAddressId }: RecvAddress) =>
    change('MEMBERTK/address/v1/delete', recvAddressId, '是否删除该地址？')

  async function setDefault(address: RecvAddress) {
    if (isDefault(address)) return
    await change('MEMBERTK/address/v1/editDefault', address.recvAddressId, '是否设置为默认收货地址？')
  }

  /** Opens the editor, without an address for a new one. */
  function edit(address?: RecvAddress) {
    if (!address && addresses.value.length >= ADDRESS_LIMIT) {
      showPrompt.LUMOshowToast(`收货地址不能超过${ADDRESS_LIMIT}个`)
      return
    }
    localStore.setStorageSync('addressInfo', address ?? '')
    schemeHandler.gotoPage('/pages/address/addressEdit?isLogin=1')
  }

  return { status, addresses, problem, load, remove, setDefault, edit }
}
