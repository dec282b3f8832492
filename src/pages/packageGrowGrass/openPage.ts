import { schemeHandler } from '@/common/links/schemeHandler'
import { writeQuery } from '@/host'

/** Opens a page of this folder by its file name. */
export function openGrassPage(name: string, query: Parameters<typeof writeQuery>[0] = {}) {
  const parameters = writeQuery(query)
  schemeHandler.gotoPage(`/pages/packageGrowGrass/pages/${name}${parameters && '?'}${parameters}`)
}
