/*
 * Gives both landing pages the same three demo queries, two being previews.
 */
import type { Demos } from '@/host'

export default {
  'pages/landingTemplatePages': { 领取福利: '', 预览: 'c=7001', 预览自定义配色: 'c=7002' },
  'pages/landingTemplateTwoPages': { 领取福利: '', 预览: 'c=7001', 预览自定义配色: 'c=7002' },
} satisfies Demos
