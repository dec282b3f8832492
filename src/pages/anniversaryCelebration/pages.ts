/*
 * Describes the three anniversary pages, two of which share the file name `multipleSubjects` and
 * differ in their titles.
 */
import type { PageRow } from '@/host'

export default {
  signIn: { title: '签到', fileName: 'multipleSubjects', background: '#6A2CB8' },
  decennialHomePage: { title: '十周年首页', name: '十周年', fileName: 'multipleSubjects', background: '#6A2CB8' },
  participationRecord: { title: '参与记录', background: '#6A2CB8' },
} satisfies Record<string, PageRow>
