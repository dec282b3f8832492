/**
 * Writes the client's icons from public icon sets: `node scripts/icons.mjs [new name …]`
 *
 * Names are those of the Phosphor set, such as `alarm`, `alarm-fill` or `alarm-duotone`. They are kept in icons.txt.
 * The first run installs the icon sets, with all packages of `artPackages.mjs`: 200 MB in the temporary folder.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { requireArt } from './artPackages.mjs'

const svgpath = requireArt('svgpath')
const set = (name) => requireArt(`@iconify-json/${name}/icons.json`).icons
const phosphor = set('ph')
const remix = set('ri')
const flags = set('circle-flags')

/** Replacements for icon names that are unclear or mean something else in code. */
const renamed = { package: 'parcel', x: 'cross' }

const words = (text) => text.trim().split(/\s+/)
const camel = (name) => name.replace(/-./g, (part) => part[1].toUpperCase())
const constant = (name) => camel(name.replace(/^(package|x)(?=$|-fill|-duotone)/, (word) => renamed[word]))

const names = [...new Set([...words(readFileSync('scripts/icons.txt', 'utf8')), ...process.argv.slice(2)])].sort()
const unknown = names.filter((name) => !phosphor[name])
if (unknown.length) throw new Error(`Not in the Phosphor set: ${unknown.join(', ')}`)
writeFileSync('scripts/icons.txt', `${names.join('\n')}\n`)

/** The icon's paths on a grid of 256: the outline first, then the pale fill. */
function paths({ body }, grid = 256) {
  const found = [...body.matchAll(/<path[^>]*? d="([^"]+)"([^>]*)/g)]
  const pale = (path) => path[2].includes('opacity')
  const scale = 256 / grid
  return found.sort((a, b) => pale(a) - pale(b)).map((path) => svgpath(path[1]).scale(scale).round(0).toString())
}

const icons = {
  ...Object.fromEntries(names.map((name) => [constant(name), paths(phosphor[name])])),
  wechatPayFill: paths(remix['wechat-pay-fill'], 24),
  alipayFill: paths(remix['alipay-fill'], 24),
}
const lines = Object.entries(icons).map(([name, parts]) => `export const ${name} = '${parts.join('|')}'\n`)
writeFileSync(
  'src/components/basics/shop-icon/icons.ts',
  `// Written by scripts/icons.mjs. Paths on a grid of 256; what follows "|" is drawn pale.\n${lines.sort().join('')}`,
)

/** Vant renders `<i class="van-icon van-icon-NAME">`. This maps each NAME to one of our icons. */
const widgetIcons = {
  cross: 'x',
  clear: 'x-circle-fill',
  arrow: 'caret-right',
  'arrow-left': 'caret-left',
  'arrow-down': 'caret-down',
  success: 'check-bold',
  fail: 'warning-circle',
  checked: 'check-circle-fill',
  plus: 'plus',
  minus: 'minus',
}
const moreWidgetIcons = {
  'arrow-up': 'caret-up',
  search: 'magnifying-glass',
  photograph: 'camera',
  photo: 'image',
  'photo-fail': 'image-broken',
  close: 'x-circle',
  passed: 'check-circle',
  'info-o': 'info',
  'question-o': 'question',
  'warning-o': 'warning-circle',
  star: 'star-fill',
  'star-o': 'star',
  'volume-o': 'speaker-high',
  'eye-o': 'eye',
  'closed-eye': 'eye-closed',
  delete: 'trash-fill',
  'delete-o': 'trash',
  edit: 'pencil-simple',
  'location-o': 'map-pin',
  'phone-o': 'phone',
  'more-o': 'dots-three-circle',
  ellipsis: 'dots-three',
  'play-circle-o': 'play-circle',
  'credit-pay': 'credit-card',
  bars: 'list',
  'cart-o': 'shopping-cart-simple',
}

function rules(names) {
  return Object.entries(names).map(([name, icon]) => {
    const [path] = paths(phosphor[icon])
    const svg = `%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 256 256'%3E%3Cpath d='${path}'/%3E%3C/svg%3E`
    return `  .van-icon-${name} {\n    --icon: url("data:image/svg+xml,${svg}");\n  }\n`
  })
}

// :where lets Vant's widgets override an icon's size and position, whatever order the styles load in.
// The empty character gives the icon the height and baseline of a line of text, like an icon font.
const base = `/* Written by scripts/icons.mjs. Takes the place of Vant's icon font. */
@layer vant {
  :where(.van-icon) {
    position: relative;
    display: inline-block;
    font-size: inherit;
    line-height: 1;
  }
  [class*='van-icon-']::before {
    content: '\\200b';
    display: inline-block;
    width: 1em;
    background: currentColor;
    -webkit-mask: var(--icon, linear-gradient(#0000, #0000)) center / 1em 1em no-repeat;
    mask: var(--icon, linear-gradient(#0000, #0000)) center / 1em 1em no-repeat;
  }
  /* The tick of a checkbox or radio: small and centred, whatever the line height. */
  :is(.van-checkbox__icon, .van-radio__icon) .van-icon-success::before {
    position: absolute;
    inset: 0;
    width: auto;
    -webkit-mask-size: 66%;
    mask-size: 66%;
  }
  /* As high as its line, also where an app enlarges all text: see build/css.ts. */
  .van-icon:is(.van-cell__left-icon, .van-cell__right-icon) {
    height: calc(var(--van-cell-line-height) / var(--type));
  }
  .van-icon__image {
    display: block;
    width: 1em;
    height: 1em;
    object-fit: contain;
  }
`
writeFileSync('src/look/icons.css', `${base}${rules(widgetIcons).join('')}}\n`)
writeFileSync(
  'src/look/icons-more.css',
  `/* Written by scripts/icons.mjs. Icons of Vant's widgets that the first pages do not show. */\n@layer vant {\n${rules(moreWidgetIcons).join('')}}\n`,
)

mkdirSync('gateway/pictures/flag', { recursive: true })
for (const country of words('jp kr fr us gb au nz de it es ch nl ca th cn')) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 512 512">${flags[country].body}</svg>\n`
  writeFileSync(`gateway/pictures/flag/${country}.svg`, svg)
}
