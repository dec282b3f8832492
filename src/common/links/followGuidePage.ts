import { writeQuery } from '@/host'

/** The page that explains how to follow the shop's official account. */
export const followGuidePage = () => `/pages/webView/certificationWebView?${writeQuery({ type: '关注公众号' })}`
