import { chromium, type Browser, type BrowserContextOptions, type Page } from 'playwright'
import { afterAll, beforeAll, inject } from 'vitest'
import { findChromium } from '../../scripts/chromium.mjs'

let browser: Browser

beforeAll(async () => {
  browser = await chromium.launch({
    executablePath: findChromium(),
    // Playwright records a stack trace for each request, for which V8 would parse the scripts again.
    args: ['--js-flags=--no-enable-lazy-source-positions'],
  })
})
afterAll(() => browser.close())

/** Runs in the page. Removes what iOS 15.4 or Chrome 99 lack, so that using it without a polyfill fails a journey. */
function removeNewerBuiltIns(hasNavigation: boolean) {
  const newer: [owner: object, names: string][] = [
    [AbortSignal, 'timeout any'],
    [Array, 'fromAsync'],
    [Array.prototype, 'toSorted toReversed toSpliced with'],
    [CanvasRenderingContext2D.prototype, 'roundRect reset'],
    [Element.prototype, 'checkVisibility'],
    [HTMLElement.prototype, 'inert'],
    [Map, 'groupBy'],
    [Object, 'groupBy'],
    [Object.getPrototypeOf(Object.getPrototypeOf([].values())), 'map filter find some every reduce forEach toArray'],
    [Promise, 'withResolvers try'],
    [Set.prototype, 'union intersection difference symmetricDifference isSubsetOf isSupersetOf isDisjointFrom'],
    [URL, 'canParse parse'],
    [URLSearchParams.prototype, 'size'],
    [window, 'requestIdleCallback cancelIdleCallback'],
  ]
  if (!hasNavigation) newer.push([window, 'navigation'])
  for (const [owner, names] of newer) for (const name of names.split(' ')) Reflect.deleteProperty(owner, name)
}

/** The oldest supported phone, on an empty tab. A newer one has the Navigation API: iPhones got it only in iOS 26. */
export async function newPhone(options: BrowserContextOptions = {}, hasNavigation = false): Promise<Page> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: process.env.TZ,
    ...options,
  })
  await context.addInitScript(removeNewerBuiltIns, hasNavigation)
  return context.newPage()
}

/** A fresh browser profile, opened on the given page. */
export async function openPhone(address = ''): Promise<Page> {
  const phone = await newPhone()
  await phone.goto(clientAddress(address))
  return phone
}

export const clientAddress = (address = '') => inject('client') + (address && '#' + address)

/** The page on top; those below stay in the document. */
export const top = (phone: Page) => phone.locator('section.frame:not(.under)')

/** An options sheet that has slid in: it ignores earlier taps. */
export const openedSheet = (phone: Page) => phone.locator('.van-popup:not([class*="-enter-active"])')

/** Logs in on the open page for a password login. */
export async function enterPassword(phone: Page, mobile = '13800138000') {
  await top(phone).getByPlaceholder('手机号').fill(mobile)
  await top(phone).getByPlaceholder('密码').fill('123456')
  await top(phone).getByRole('checkbox').check()
  await top(phone).getByRole('button', { name: '登录', exact: true }).click()
}

/** Opens for a guest soon after a product's page. Wait for it: it would race with the first tap. */
export const newcomerPrompt = (phone: Page) => phone.getByRole('dialog').filter({ hasText: '新人专区' })

export async function closeNewcomerPrompt(phone: Page) {
  await newcomerPrompt(phone).getByRole('button', { name: '关闭' }).click()
  await newcomerPrompt(phone).waitFor({ state: 'hidden' })
}

/** Closes the invitation pop-ups that can open over any page. */
export async function closeInvitations(phone: Page) {
  const invitation = phone.getByRole('dialog').filter({ hasText: /新人专区|尊享会员|待评价/ })
  await phone.addLocatorHandler(invitation, () => invitation.getByRole('button', { name: '关闭' }).click())
}
