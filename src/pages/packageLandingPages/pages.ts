/*
 * Registers two landing pages; the second reuses the first one's screen with skin "two".
 */
import type { PageRow } from '@/host'

export default {
  'pages/landingTemplatePages': { name: 'VIP会员专属福利One' },
  'pages/landingTemplateTwoPages': {
    name: 'VIP会员专属福利Two',
    screen: 'pages/packageLandingPages/pages/landingTemplatePages',
    props: { skinName: 'two' },
  },
} satisfies Record<string, PageRow>
