/*
 * Describes the web view pages. A row with `screen` borrows another page's screen, so a change to
 * `homeWebView` also reaches `activityWebView` and `homeWebViewN`.
 */
import type { PageRow } from '@/host'

export default {
  serviceWebView: { title: '客服', name: 'H5客服服务', titleBar: true },
  certificationWebView: { name: '', titleBar: true },
  homeWebView: { name: '活动网页', titleBar: true },
  activityWebView: { name: '试用指南网页', titleBar: true, screen: 'pages/webView/homeWebView' },
  transitShipmentPages: { title: 'loading', name: '网址中转', titleBar: true },
  homeWebViewN: { name: '活动网页N', titleBar: true, screen: 'pages/webView/homeWebView' },
  certificationWebViewN: { name: '常用网页N', titleBar: true, screen: 'pages/webView/certificationWebView' },
} satisfies Record<string, PageRow>
