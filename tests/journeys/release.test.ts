import { createHash } from 'node:crypto'
import { once } from 'node:events'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { closeInvitations, closeNewcomerPrompt, enterPassword, newPhone, openedSheet, top } from './browser'
import { collectFaults } from './pageFaults'
import { runBuild, startShop } from './server'

// A real release, as an operator would serve it: plain files below a path, every host on another origin, and the
// Content-Security-Policy that the build printed.
const PATH = '/mall/phone/'
const folder = mkdtempSync(join(tmpdir(), 'shop-release-'))
const shop = await startShop()
/**
 * An object, so that the file server, created before the build, reads the value that beforeAll
 * fills in later.
 */
const policy = { name: 'Content-Security-Policy', value: '' }
/**
 * The request path is looked up below the root unchanged, so the build's folder must repeat PATH:
 * /mall/phone/index.html is read from mall/phone/index.html in the temporary folder.
 */
const staticFiles = serveStatic({
  root: folder,
  onFound: (path, context) => void (path.endsWith('index.html') && context.header(policy.name, policy.value)),
})
const files = serve({
  fetch: new Hono().use(`${PATH}*`, staticFiles).fetch,
  hostname: '127.0.0.1',
  port: 0,
})
// Port 0 lets the system choose, so the port is known only after this event. An await between
// serve and this line could miss the event and wait forever.
await once(files, 'listening')
const client = `http://127.0.0.1:${(files.address() as AddressInfo).port}${PATH}`

/** A value for each optional id and key. They count towards the first load, and the build fails above its limit. */
function optionalSettings() {
  // Takes only settings that are commented out: "# SHOP_X=" gives SHOP_X. Hashing the name gives
  // each a different value of 32 characters that stays the same in every run.
  const names = readFileSync('.env.example', 'utf8').match(/(?<=^# )SHOP_\w+(?==$)/gm)!
  return Object.fromEntries(names.map((name) => [name, createHash('md5').update(name).digest('hex')]))
}

beforeAll(() => {
  // A mode of its own leaves out the developer's .env.production.local. The keys come from the tests' environment.
  const build = ['node_modules/vite/bin/vite.js', 'build', '--mode', 'release-test', '--outDir', join(folder, PATH)]
  const output = runBuild(build, {
    ...optionalSettings(),
    SHOP_API_HOST: `${shop.url}api/`,
    SHOP_WEB_ROOT: `${shop.url}h5`,
    SHOP_IMAGE_ROOT: `${shop.url}pic/`,
    SHOP_STATIC_HOST: `${shop.url}pic/static/`,
    SHOP_PAY_HOST: `${shop.url}h5/pay/`,
    SHOP_VIDEO_UPLOAD: `${shop.url}file/upload`,
  })
  // Keeps the rest of the line after the header's name. If the build printed no such line, this
  // throws, and no test runs without a policy.
  policy.value = output.split(`${policy.name}: `)[1]!.split('\n')[0]!
}, 240_000)

afterAll(() => {
  shop.stop()
  files.close()
  rmSync(folder, { recursive: true })
})

it('sells a product without a failed or forbidden request', async () => {
  const phone = await newPhone()
  // Must come before the first goto, so that faults of the first load count too.
  const faults = collectFaults(phone)
  const tap = (name: string) => top(phone).getByRole('button', { name, exact: true }).first().click()

  await phone.goto(client)
  await phone.locator('.goods-cell').first().waitFor()
  // Only the hash changes, so the client that is already running moves to the product without
  // loading again.
  await phone.goto(`${client}#/pages/goodsDetails/goodsDetailsPages?code=S654000191586`)
  await closeNewcomerPrompt(phone)
  await closeInvitations(phone)
  await tap('立即购买')
  await top(phone).getByText('密码登录').click()
  await enterPassword(phone)
  await top(phone).getByRole('button', { name: /购买/ }).click()
  await openedSheet(phone).getByRole('button', { name: /购买/ }).click()
  await tap('提交订单')
  await tap('立即支付')
  // The pay page is a document of its own inside an iframe, which locators on the outer page don't
  // reach into.
  await phone.frameLocator('iframe[title=支付]').getByRole('button', { name: '确认付款' }).click()
  await top(phone).getByText('订单支付成功！').waitFor()

  expect([...faults]).toEqual([])
}, 120_000)

it("shows pictures that the stand-in's data names by a path", async () => {
  const phone = await newPhone()
  await phone.goto(`${client}#/pages/newZone/newZonePage`)
  const avatar = top(phone).getByText('正在下单').first().locator('img')
  // The address must begin with the SHOP_IMAGE_ROOT given to the build, here followed by the
  // picture's path.
  expect(await avatar.getAttribute('src')).toContain(`${shop.url}pic/avatar/`)
})

it('has no development pages', async () => {
  const phone = await newPhone()
  await phone.goto(`${client}#/pages/development/pages`)
  await phone.getByText('页面不存在').waitFor()
})

it('hands a payment to the pay host, and leads from the hand-off page back to the client', async () => {
  const phone = await newPhone()
  // The page moves on by itself, which can cut off its load event, so the test waits only for the
  // commit. The address awaited next has neither "yeay" nor the 001 after it.
  await phone.goto(`${client}hybrid/html/demo_post.html?yeay${shop.url}h5/pay/sheetyeay001`, { waitUntil: 'commit' })
  await phone.waitForURL(`${shop.url}h5/pay/sheet`)

  await phone.goto(`${client}hybrid/html/pay.html#error`)
  await phone.getByRole('button', { name: '回到首页' }).click()
  await phone.locator('.goods-cell').first().waitFor()
})
