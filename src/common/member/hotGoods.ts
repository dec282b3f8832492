import { jsonRequest } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

/**
 * Codes of the goods that shoppers like this member bought most in the last days.
 * Apart from `LogonWithoutPassword`, because a member's home tab needs it in the first load.
 */
export async function get_hotGoods() {
  const { data } = await jsonRequest('ESHK/api/services/user/hotGoods', {
    user_id: localStore.getMemberID(),
    user_group_id: '144',
    pay_time: '最近7天',
    limit: 10,
  })
  return data
}
