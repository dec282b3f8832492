/*
 * Gives each web view page a sample query; three of them share the help page.
 */
import type { Demos } from '@/host'

const helpPage = 'url={origin}/shop/help/list.html'

export default {
  serviceWebView: 'isLogin=1',
  certificationWebView: 'type=隐私政策',
  certificationWebViewN: 'type=用户协议',
  homeWebView: helpPage,
  homeWebViewN: helpPage,
  activityWebView: helpPage,
  transitShipmentPages: 'code={origin}/shop/sp-S654000191586.html',
} satisfies Demos
