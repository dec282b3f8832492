/*
 * Drives useSkuChoice as a page would, by tapping values and reading which are selected, which are
 * disabled and which option is still missing. The expected codes follow from the small variant
 * lists in each test. No test waits for Vue, because the choice is reset synchronously when the
 * variants or the shown code change.
 */
import { expect, it } from 'vitest'
import { ref } from 'vue'
import { useSkuChoice, type SkuRecord } from './skuChoice'
import { parseSalePropsStr } from './skuPrimes'

const sku = (code: string, fattrs: Record<string, string>): SkuRecord => ({ code, fattrs })
/**
 * There is no blue L, and the tests below depend on this gap.
 */
const shirts = [
  sku('red S', { 颜色: '红', 尺码: 'S' }),
  sku('red L', { 颜色: '红', 尺码: 'L' }),
  sku('blue S', { 颜色: '蓝', 尺码: 'S' }),
]

function open(skus: SkuRecord[], code: string) {
  const choice = useSkuChoice(
    () => skus,
    () => code,
  )
  const valuesWith = (mark: 'isSelect' | 'isDisable') =>
    choice.rows.value.flatMap(({ values }) => values.filter((value) => value[mark]).map(({ value }) => value))
  return { ...choice, valuesWith }
}

it('offers only values that combine with the other choices', () => {
  const { choose, missing, valuesWith } = open(shirts, 'red S')
  expect([valuesWith('isSelect'), valuesWith('isDisable')]).toEqual([['红', 'S'], []])

  expect(choose(1, 'L')).toBe('red L')
  expect(valuesWith('isDisable')).toEqual(['蓝'])
  // Blue is disabled while L is chosen, so the tap changes nothing and returns no code.
  expect(choose(0, '蓝')).toBeUndefined()
  expect(valuesWith('isSelect')).toEqual(['红', 'L'])

  // A second tap on L clears it. With only red left, every value combines again.
  expect(choose(1, 'L')).toBeUndefined()
  expect(missing.value).toBe('尺码')
  expect(valuesWith('isDisable')).toEqual([])
})

it('asks for every option when the shown code is none of the variants', () => {
  const { choose, missing, valuesWith } = open(shirts, 'gone')
  expect([missing.value, valuesWith('isSelect')]).toEqual(['颜色', []])
  choose(0, '蓝')
  expect(missing.value).toBe('尺码')
  expect(choose(1, 'S')).toBe('blue S')
})

it('asks only for options that go with the other choices, since a variant may lack some', () => {
  const red = [sku('red', { 颜色: '红' }), sku('red L', { 颜色: '红', 尺码: 'L' })]
  const { choose, chosenCode, missing, valuesWith } = open([sku('blue', { 颜色: '蓝' }), ...red], 'blue')
  // Blue comes without a size, so L is disabled and the size row has nothing to offer. A row like
  // that isn't missing, and the choice is complete.
  expect([chosenCode.value, missing.value, valuesWith('isDisable')]).toEqual(['blue', undefined, ['L']])
  expect(choose(0, '红')).toBeUndefined()
  expect(missing.value).toBe('尺码')
  expect(choose(1, 'L')).toBe('red L')
  expect(valuesWith('isDisable')).toEqual(['蓝'])
})

// An empty text is a value that can be selected, while undefined marks an option without a choice.
// Testing the value for truthiness would mix up the two.
it.each(['包装:', '包装'])('tells an empty value from one still to be chosen: "%s"', (text) => {
  const skus = [`颜色:红;${text}`, '颜色:红;包装:礼盒装'].map((props) => sku(props, parseSalePropsStr(props)))
  const { choose, chosenCode, missing } = open(skus, skus[0]!.code)
  expect(chosenCode.value).toBe(skus[0]!.code)
  choose(1, '')
  expect(missing.value).toBe('包装')
  expect(choose(1, '')).toBe(skus[0]!.code)
})

it('resets for the variants of another product', () => {
  const skus = ref(shirts)
  const { rows } = useSkuChoice(
    () => skus.value,
    () => 'tin',
  )
  // The first variants have no "tin", so nothing was selected; replacing them must also drop the
  // old option rows.
  skus.value = [sku('tin', { 规格: '800g' })]
  expect(rows.value).toEqual([{ name: '规格', values: [{ value: '800g', isSelect: true, isDisable: false }] }])
})

it('tells apart variants of many options', () => {
  const names = ['颜色', '尺码', '版型', '袖长', '材质', '包装']
  const skus = Array.from({ length: 60 }, (_, code) =>
    sku(`S${code}`, Object.fromEntries(names.map((name) => [name, `${name}${code}`]))),
  )
  const { chosenCode, choose, valuesWith } = open(skus, 'S59')
  expect(chosenCode.value).toBe('S59')
  // Each variant has its own value in all six options. With S59 selected, swapping any single
  // value matches no variant, so 59 of the 60 values in each row are disabled.
  expect(valuesWith('isDisable')).toHaveLength(6 * 59)

  // The first round taps the selected values and thereby clears them. In the second, the code
  // appears only with the last of the six taps.
  names.forEach((name, row) => choose(row, `${name}59`))
  expect(names.map((name, row) => choose(row, `${name}58`)).at(-1)).toBe('S58')
})

it('follows the variant that the page shows', () => {
  const code = ref('red S')
  const { chosenCode } = useSkuChoice(
    () => shirts,
    () => code.value,
  )
  code.value = 'blue S'
  expect(chosenCode.value).toBe('blue S')
})

it('needs no choice for a product without options', () => {
  // Without options there are no rows, hence nothing to ask for.
  expect(open([{ code: 'S1' }], 'S1').missing.value).toBeUndefined()
})
