/*
 * Loads the shopper's addresses and offers the actions on them. Deleting and choosing a default
 * both go through `list.change`, which takes a question, a request and a test of whether given
 * rows show the change. Editing leaves the address in storage and opens another page.
 */
import { findAddresses } from '@/common/delivery/deliveryAddress'
import type { RecvAddress } from '@/common/delivery/deliveryRecords'
import { schemeHandler } from '@/common/links/schemeHandler'
import { useOwnList } from '@/common/page/ownList'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

/** The server's limit. */
export const ADDRESS_LIMIT = 10

/**
 * Compared as text, so that 1 and "1" both count.
 */
export const isDefault = (address: Pick<RecvAddress, 'isDefault'>) => String(address.isDefault) === '1'

/** Moves the most recently saved address to the top. */
function savedFirst(addresses: RecvAddress[]) {
  // Ids are compared as text too. Without a match the order stays as it is; with 7 saved, rows 5,
  // 7, 9 become 7, 5, 9.
  const savedId = String(localStore.getStorageSync('recvAddressId'))
  const isSaved = ({ recvAddressId }: RecvAddress) => String(recvAddressId) === savedId
  return [...addresses.filter(isSaved), ...addresses.filter((address) => !isSaved(address))]
}

export function useAddressBook() {
  const list = useOwnList(async () => savedFirst(await findAddresses()))

  const remove = ({ recvAddressId }: RecvAddress) =>
    list.change(
      '是否删除该地址？',
      () => request.LumoRequest('MEMBERTK/address/v1/delete', { recvAddressId }, { login: true }),
      (rows) => rows.every((row) => row.recvAddressId !== recvAddressId),
    )

  async function setDefault(address: RecvAddress) {
    const { recvAddressId } = address
    if (isDefault(address)) return
    await list.change(
      '是否设置为默认收货地址？',
      () => request.LumoRequest('MEMBERTK/address/v1/editDefault', { recvAddressId }, { login: true }),
      (rows) => rows.some((row) => row.recvAddressId === recvAddressId && isDefault(row)),
    )
  }

  /** Opens the editor; without an address it adds a new one. */
  function edit(address?: RecvAddress) {
    // Only adding is limited: with ten addresses each can still be edited.
    if (!address && list.rows.value.length >= ADDRESS_LIMIT) {
      showPrompt.LUMOshowToast(`收货地址不能超过${ADDRESS_LIMIT}个`)
      return
    }
    // Stored before the page opens. Adding also overwrites the address that an earlier edit left
    // here.
    localStore.setStorageSync('addressInfo', address ?? '')
    schemeHandler.gotoPage('/pages/address/addressEdit?isLogin=1')
  }

  return { list, remove, setDefault, edit }
}
