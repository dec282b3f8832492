import type { PageRow } from '@/host'

export default {
  serviceWebView: { title: '客服', titleBar: true },
  certificationWebView: {},
  homeWebView: { titleBar: true },
  activityWebView: {},
  transitShipmentPages: { title: 'loading' },
  homeWebViewN: { titleBar: true, screen: 'pages/webView/homeWebView' },
  certificationWebViewN: { screen: 'pages/webView/certificationWebView' },
} satisfies Record<string, PageRow>
