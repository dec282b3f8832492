import type { Page } from 'playwright'
import { afterAll, beforeAll, describe, it } from 'vitest'
import { demoLinks } from '@/pages/development/demoLinks'
import { enterPassword, newPhone } from './browser'
import { pageCheck } from './pageFaults'
import { startShop } from './server'

// A shop of its own: the other journeys pay and return the orders that the demo addresses name. Its answers are rough, and
// each page has to show the rest. Colours and names are checked on the demo's own data.
const shop = await startShop(process.env.AXE ? {} : { ROUGH: 'yes' })
afterAll(shop.stop)

/** What the client has stored after a login with this number. */
async function storeAfterLogin(mobile: string) {
  const phone = await newPhone()
  await phone.goto(`${shop.url}#/pages/login/accountLoginpages`)
  await enterPassword(phone, mobile)
  await phone.waitForURL(({ hash }) => !hash.includes('login'))
  const stored = await phone.evaluate(() => ({ ...localStorage }))
  await phone.context().close()
  return stored
}

type Store = Record<string, string>
let member: Store
let employee: Store
/** These pages refuse the demo member, who is neither store staff nor a premium member. */
const EMPLOYEE_PAGES = /packageMemberEvents|privateAreaMatterEdit|memberIndexPage/

beforeAll(async () => {
  member = await storeAfterLogin('13800138000')
  employee = await storeAfterLogin('13800138001')
}, 120_000)

async function newMemberPhone(stored = member) {
  // Phones are used for many pages. Without the Navigation API, forwarding in a full history can lead out of the client.
  const phone = await newPhone({ deviceScaleFactor: 1, reducedMotion: 'reduce' }, true)
  await phone.addInitScript((values) => {
    if (window !== parent || !location.host) return
    sessionStorage.clear()
    localStorage.clear()
    Object.assign(localStorage, values)
  }, stored)
  return phone
}

/** Phones are used again: with a warm cache and a running process a page takes half as long. */
const spare = new Map<Store, ReturnType<typeof pageCheck>[]>()

async function findFaults(address: string, stored: Store) {
  const checks = spare.get(stored) ?? []
  spare.set(stored, checks)
  const check = checks.pop() ?? pageCheck(await newMemberPhone(stored))
  const faults = await check(address)
  checks.push(check)
  return faults
}

// One folder only: npx vitest run --project journeys everyPage -t pages/order/
describe.concurrent('opens', { timeout: 120_000 }, () => {
  for (const { route, state, address } of demoLinks(new URL(shop.url).origin)) {
    it(`${route} ${state}`.trim(), async ({ expect }) => {
      const stored = EMPLOYEE_PAGES.test(route) ? employee : member
      expect(await findFaults(`${shop.url}#${address}`, stored), address).toEqual([])
    })
  }
})

describe.concurrent('the check itself notices', () => {
  const cases: { fault: string; cause: (phone: Page) => Promise<unknown>; patience?: number }[] = [
    { fault: 'uncaught', cause: (phone) => phone.addInitScript('setTimeout(() => null.name)') },
    { fault: '404', cause: (phone) => phone.addInitScript("fetch('/api/no/such/call').then((reply) => reply.text())") },
    {
      fault: 'not a picture',
      async cause(phone) {
        await phone.route(/\.webp/, (route) => route.fulfill({ contentType: 'text/html', body: '<p>' }))
        // The page's own pictures are lazy, and may be requested only after the check.
        await phone.addInitScript("new Image().src = '/picture.webp'")
      },
    },
    {
      fault: 'failure box',
      cause: (phone) => phone.route(/findOrderList/, (route) => route.fulfill({ json: { returnCode: -1 } })),
    },
    {
      fault: 'empty screen',
      cause: (phone) =>
        phone.route(/\/showOrder-[^/]+\.js/, (route) =>
          route.fulfill({ contentType: 'text/javascript', body: 'export default { render: () => null }' }),
        ),
      patience: 1000,
    },
  ]

  it.for(cases)('$fault', async ({ fault, cause, patience }, { expect }) => {
    const phone = await newMemberPhone()
    await cause(phone)
    const found = await pageCheck(phone)(`${shop.url}#/pages/order/showOrder?orderStatus=0`, patience)
    expect(found.join('\n')).toContain(fault)
  })
})
