import './grid.css'

/** The width of a picture in `.campaign-grid`, in rpx, by the number of columns. */
export const COLUMN_WIDTHS = { 1: 710, 2: 347, 3: 226 }
