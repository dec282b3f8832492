import { writeQuery } from '@/host'

/** The page that shows some categories as one topic: their offers, brands and goods. `theme` is its colour, 0 to 2. */
export const topicPage = (categoryIds: string, title: string, theme: number | string = 0) =>
  `/pages/goodsDetails/multipleSubjects?${writeQuery({ listType: 'LUMOCard', searchVua: categoryIds, sTitle: title, type: theme })}`
