/*
 * Answers with the whole category tree, from the departments down, in the record shape that the
 * client's lists use.
 */
import type { CategoryNode } from '../../../src/common/goods/listRecords'
import { departments, pathOf, type Category } from '../../data/categories'
import { ok, type Answers } from '../../kit'

/**
 * Calls itself for the children; a category without any ends the recursion with an empty list.
 */
const node = (category: Category): CategoryNode => ({
  id: category.id,
  name: category.name,
  categoryPathText: pathOf(category, 'name'),
  imageUrl: category.picture,
  isClose: 0,
  categoryPath: pathOf(category, 'id'),
  children: category.children.map(node),
})

const answers: Answers = {
  'PRODUCTTK/category/v1/findAllShows': () => ok(departments.map(node)),
}

export default answers
