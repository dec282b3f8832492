import { schemeHandler } from '@/common/schemeHandler'

export const openSearch = () => schemeHandler.gotoPage('/pages/search/searchAssociatePages?isLogin=0')
