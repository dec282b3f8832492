/*
 * Opens the search page and fetches the hot words as plain strings.
 */
import { schemeHandler } from '@/common/links/schemeHandler'
import { request } from '@/common/server/request'

export const openSearch = () => schemeHandler.gotoPage('/pages/search/searchAssociatePages?isLogin=0')

export async function findHotWords() {
  const { object } = await request.LumoRequest('MARKETINGTK/content/v1/hotword/listV3', {})
  // A reply without a list gives an empty array.
  return (object?.hotWordList ?? []).map(({ wordName }) => wordName)
}
