import type { Demos } from '@/host'

export default {
  rf: 'id=77',
  unsubscribe: '',
} satisfies Demos
