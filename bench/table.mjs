/** Figure, title, aim, and whether a multiple of the bare page's figure means anything. */
const ROWS = [
  ['home', 'ms until goods show on the home tab', '×2.3; ×1.7 on 4G', true],
  ['member', '… for a member', '', true],
  ['paint', 'ms to the first contentful paint', '×1.5 on the loopback', true],
  ['link', 'ms until a linked goods page shows', 'as the home tab', true],
  ['menuShown', 'ms until a linked campaign shows, with a menu', 'as the home tab'],
  ['categoriesShown', '… with a category rail', 'as the home tab'],
  ['open', 'ms from a tap to the goods page', '×1.2', true],
  ['back', 'ms back to the home tab, place kept', '×1.7', true],
  ['backToList', 'ms back to 500 goods, place kept', '×1.7', true],
  ['gridFrames', 'frames dropped in 500 goods, two columns', 'bare + 2'],
  ['rowFrames', 'frames dropped in 500 goods, one column', 'bare + 2'],
  ['postFrames', 'frames dropped in 300 posts', 'as in 500 goods'],
  ['menuFrames', 'frames dropped in a campaign, with a menu', 'as in 500 goods'],
  ['categoriesFrames', '… with a category rail', 'as in 500 goods'],
  ['codeKB', 'kB of code (gzip) until goods show', '90'],
  ['kB', 'kB in all until then', ''],
  ['requests', 'requests until then', ''],
  ['elements', 'elements by then', ''],
  ['layouts', 'layout passes until then', ''],
  ['mainThread', 'ms of main-thread work until then', '', true],
  ['longTasks', 'ms of long tasks until a second later', ''],
  ['nodes1', 'nodes after 1 page', ''],
  ['nodes30', 'nodes after 30 pages', 'as after 1'],
  ['listeners1', 'listeners after 1 page', ''],
  ['listeners30', 'listeners after 30 pages', 'as after 1'],
  ['heap20', 'MB of heap after 20 pages', ''],
  ['heap30', 'MB of heap after 30 pages', ''],
]

function median(values) {
  const sorted = values.toSorted((a, b) => a - b)
  // For an odd number of values both indexes are the same. For four they are 1 and 2, so 1, 2, 4
  // and 9 give 3.
  return (sorted[(sorted.length - 1) >> 1] + sorted[sorted.length >> 1]) / 2
}

/**
 * Keeps about three digits: 3.14159 becomes 3.14, 45.678 becomes 45.7 and 1234.4 becomes 1234.
 * `Number` drops trailing zeros, so 1.50 reads 1.5.
 */
const short = (value) => String(Number(value.toFixed(value < 10 ? 2 : value < 100 ? 1 : 0)))

function cell(runs, figure, bareRuns) {
  // A run without the figure yields undefined, which the filter drops. With nothing left the cell
  // is a dash.
  const values = runs.map((run) => run[figure]).filter(Number.isFinite)
  if (!values.length) return '–'
  // Rounded before they are compared, so 12.31 and 12.34 both read 12.3 and no range is printed.
  const [least, most] = [Math.min(...values), Math.max(...values)].map(short)
  // Run by run, so that a slow spell of the machine affects both sides.
  const ratios = runs.map((run, index) => run[figure] / bareRuns?.[index][figure]).filter(Number.isFinite)
  // The last part is the median of the ratios, not the ratio of the medians: runs of 100 and 200
  // against 50 and 200 give 2 and 1, hence ×1.50. Without bare runs, or where the bare figure is
  // 0, no finite ratio remains and the part is dropped.
  return [
    `**${short(median(values))}**`,
    least !== most && `(${least}–${most})`,
    ratios.length && `**×${median(ratios).toFixed(2)}**`,
  ]
    .filter(Boolean)
    .join(' ')
}

/** A Markdown table. `results` has the name and the runs of each shop, the bare page first. */
export function table(results) {
  const [bare] = results
  // A row appears if the first run of at least one shop has its figure, so scenes that were not
  // run leave no empty rows.
  const measured = ROWS.filter(([figure]) => results.some(({ runs }) => figure in runs[0]))
  const lines = [
    ['', 'aim', ...results.map(({ name }) => name)],
    ['---', '---', ...results.map(() => '---')],
    ...measured.map(([figure, title, aim, hasRatio]) => [
      title,
      aim,
      ...results.map((shop) => cell(shop.runs, figure, hasRatio && shop !== bare ? bare.runs : undefined)),
    ]),
  ]
  return lines.map((cells) => `| ${cells.join(' | ')} |`).join('\n')
}
