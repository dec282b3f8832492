import { chromium, type Browser, type Page } from 'playwright'
import { afterAll, beforeAll, inject } from 'vitest'
import { findChromium } from '../../build/chromium.ts'

let browser: Browser

beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium() })
})
afterAll(() => browser.close())

/** A phone that never saw the shop, on the given page. */
export async function openPhone(address = ''): Promise<Page> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  })
  const phone = await context.newPage()
  await phone.goto(clientAddress(address))
  return phone
}

export const clientAddress = (address = '') => inject('client') + (address && '#' + address)

/** The page on top; those below stay in the document. */
export const top = (phone: Page) => phone.locator('section.frame:not(.under)')
