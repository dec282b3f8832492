/*
 * Sends the whole category tree, department by department, in the shape that the pages read.
 */
import type { CategoryNode } from '../../src/common/goods/listRecords'
import { departments, type Category } from '../data/categories'
import { ok, type Answers } from '../kit'

/**
 * Calls itself for the children, so the tree may have any depth; names and ids along the path are
 * joined with colons.
 */
const node = ({ id, name, picture, path, children }: Category): CategoryNode => ({
  id,
  name,
  categoryPathText: path.map((category) => category.name).join(':'),
  imageUrl: picture,
  isClose: 0,
  categoryPath: path.map((category) => category.id).join(':'),
  children: children.map(node),
})

const answers: Answers = {
  'PRODUCTTK/category/v1/findAllShows': () => ok(departments.map(node)),
}

export default answers
