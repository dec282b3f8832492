import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { parseEnv } from 'node:util'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { checkSettings, settingProblems } from './settings'

afterEach(() => void vi.unstubAllEnvs())

const example = readFileSync('.env.example', 'utf8')
const standIn = parseEnv(readFileSync('.env.stand-in', 'utf8'))

it.each([
  ['SHOP_IMAGE_ROOT', '', 'has no value'],
  ['SHOP_WEB_ROOT', 'shop.example', 'must begin'],
  ['SHOP_WEB_ROOT', 'https://shop.example/?a=1', 'must not have a query'],
  ['SHOP_API_HOST', 'https://shop.example/api', 'must end'],
  ['SHOP_API_HOST', '//shop.example/api/', 'must begin'],
  ['SHOP_API_HOST', 'https://shop.example:port/api/', 'must begin'],
  ['SHOP_API_HOST', 'https://staff:secret@shop.example/api/', 'must not have a name'],
  ['SHOP_PAY_HOST', 'http://pay.example/', 'must begin'],
  ['SHOP_PAY_HOST', 'http://localhost.example/', 'must begin'],
  ['SHOP_VIDEO_ROOT', 'https://video.example', 'must end'],
  ['SHOP_VIDEO_UPLOAD', 'https://upload.example/', 'still names the example'],
  ['SHOP_TERMINAL_TYPE', 'ios', 'must be ANDROID or IOS'],
])('refuses %s=%s', (name, value, problem) => {
  expect(settingProblems({ ...standIn, [name]: value })).toEqual([expect.stringContaining(`${name} ${problem}`)])
})

it('has an example for every setting that the client reads, and for no other', () => {
  const namesIn = (text: string) => new Set(text.match(/SHOP_[A-Z_]+/g))
  expect(namesIn(example)).toEqual(namesIn(readFileSync('settingValues.ts', 'utf8')))
})

it('accepts the form of every example, but no build of the example as it is', () => {
  const allSettings = example.replace(/^# (?=SHOP_\w+=)/gm, '')
  const filledIn = parseEnv(allSettings.replace(/=$/gm, '=value').replaceAll('.example', '.test'))
  expect(settingProblems(filledIn)).toEqual([])
  expect(settingProblems(parseEnv(example))).toContain('SHOP_SIGN_KEY_SHOP has no value')
})

it.each([
  { written: 'aa11#bb22', isWhole: false },
  { written: "'aa11$bb22'", isWhole: false },
  { written: "'aa'b#c'", isWhole: false },
  { written: "`aa'b#c`", isWhole: true },
  { written: "'aa11#bb\\$22 cc'", isWhole: true },
  { written: 'aa11 bb22', isWhole: true },
  { written: "aa11bb22 # from the shop's gateway", isWhole: true },
  { written: '${HOME}22', isWhole: true },
  { written: "'aa11#bb22' # from the shop's gateway", isWhole: true },
])('a key written as $written arrives whole, or the build says so: $isWhole', ({ written, isWhole }) => {
  const folder = mkdtempSync(join(tmpdir(), 'settings-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  vi.stubEnv('SHOP_SIGN_KEY_SHOP', undefined)
  writeFileSync(join(folder, '.env.example'), example)
  writeFileSync(join(folder, '.env.production.local'), `SHOP_SIGN_KEY_SHOP=${written}\n`)
  const check = () => checkSettings('production', folder)
  if (isWhole) expect(check).not.toThrow()
  else expect(check).toThrow('SHOP_SIGN_KEY_SHOP is cut')
})
