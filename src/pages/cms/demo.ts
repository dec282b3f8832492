import type { Demos } from '@/host'

export default {
  cms: 'type=1011',
  lifeMiniSupermarketPage: 'c=1',
  brandSupermarketPage: 'c=2',
} satisfies Demos
