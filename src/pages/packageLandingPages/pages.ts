import type { PageRow } from '@/host'

export default {
  'pages/landingTemplatePages': {},
  'pages/landingTemplateTwoPages': {
    screen: 'pages/packageLandingPages/pages/landingTemplatePages',
    props: { skinName: 'two' },
  },
} satisfies Record<string, PageRow>
