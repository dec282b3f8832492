import type { PageRow } from '@/host'

export default {
  'pages/landingTemplatePages': {},
  'pages/landingTemplateTwoPages': {},
} satisfies Record<string, PageRow>
