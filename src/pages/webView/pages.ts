import type { PageRow } from '@/host'

export default {
  serviceWebView: { title: '客服', titleBar: true },
  certificationWebView: { titleBar: true },
  homeWebView: { titleBar: true },
  activityWebView: { titleBar: true, screen: 'pages/webView/homeWebView' },
  transitShipmentPages: { title: 'loading', titleBar: true },
  homeWebViewN: { titleBar: true, screen: 'pages/webView/homeWebView' },
  certificationWebViewN: { titleBar: true, screen: 'pages/webView/certificationWebView' },
} satisfies Record<string, PageRow>
