/*
 * Defines the entries of the tab bar in their order, each with a page's route, a label and a pair
 * of icons, of which the filled one marks the selected tab.
 */
import {
  creditCard,
  creditCardFill,
  house,
  houseFill,
  shoppingCartSimple,
  shoppingCartSimpleFill,
  squaresFour,
  squaresFourFill,
  user,
  userFill,
} from '@/components/basics/shop-icon/icons'
import type { TabItem } from './host'

/**
 * Written without a leading slash, like the keys of `table.rows`.
 */
export const HOME = 'pages/tabBar/homePages'

export const tabs: TabItem[] = [
  { pagePath: HOME, text: '首页', icon: house, selectedIcon: houseFill },
  { pagePath: 'pages/tabBar/classifyPages', text: '分类', icon: squaresFour, selectedIcon: squaresFourFill },
  { pagePath: 'pages/tabBar/shoppingCardZone', text: '禾岚购物卡', icon: creditCard, selectedIcon: creditCardFill },
  {
    pagePath: 'pages/tabBar/shoppingCartPages',
    text: '购物车',
    icon: shoppingCartSimple,
    selectedIcon: shoppingCartSimpleFill,
  },
  { pagePath: 'pages/tabBar/myPages', text: '我的', icon: user, selectedIcon: userFill },
]
