import type { Demos } from '@/host'

export default {
  setPage: '',
} satisfies Demos
