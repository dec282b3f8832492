/*
 * Opens the search page with `isLogin=0` in its query.
 */
import { schemeHandler } from '@/common/links/schemeHandler'

export const openSearch = () => schemeHandler.gotoPage('/pages/search/searchAssociatePages?isLogin=0')
