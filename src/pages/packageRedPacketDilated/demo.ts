import type { Demos } from '@/host'
import pages from './pages'

// None of these pages reads its query.
export default Object.fromEntries(Object.keys(pages).map((page) => [page, ''])) satisfies Demos
