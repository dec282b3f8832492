/*
 * Describes the zone pages. The second zone reuses the first one's screen and differs by its
 * `name` prop.
 */
import type { PageRow } from '@/host'

const background = 'var(--red)'

export default {
  newZonePage: { title: '新人专区', fileName: 'newZone', background },
  newZoneLUMOGPage: {
    title: '禾岚购新人专区',
    fileName: 'newZone',
    background,
    screen: 'pages/newZone/newZonePage',
    props: { name: 'lumog' },
  },
  testnewZonePege: { title: '新人专区', titleBar: true },
} satisfies Record<string, PageRow>
