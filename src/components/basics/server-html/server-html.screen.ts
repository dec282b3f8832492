/*
 * Renders `ServerHtml` with small pieces of HTML and looks at the result from three sides: the
 * exact markup, the measured layout, and what a click on a link or picture does. The tests share
 * `show`, which hands back the component's box.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { page } from 'vitest/browser'
import { render } from 'vitest-browser-vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import ServerHtml from './server-html.vue'

// In a real browser, because the sanitizer depends on its HTML parser.

const PICTURE = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw=='

/**
 * The box is there even when `html` is null, so an empty result can be compared like the others.
 */
async function show(html: string | null) {
  const { container } = await render(ServerHtml, { props: { html } })
  return container.firstElementChild!
}

// The comparison is exact, down to attribute order: `src` stays first because it existed before
// `loading` and `alt` were added. A link to "#top" keeps its text but loses its `href`.
it.each([
  { html: '<p onclick="alert(1)">规则<script>alert(1)</script></p>', clean: '<p>规则</p>' },
  { html: '<a href="javascript:alert(1)">一</a><a href="#top">二</a>', clean: '<a>一</a><a>二</a>' },
  { html: '文<style>body{display:none}</style><iframe src="https://a.example"></iframe>', clean: '文' },
  { html: '<form action="https://a.example"><input type="password"></form>', clean: '' },
  { html: '<p id="app" class="frame" style="top:2rpx">文</p>', clean: '<p style="top:calc(2 * var(--rpx))">文</p>' },
  {
    html: '<img src="http://a.example/b.png" onerror="alert(1)">',
    clean: '<img src="https://a.example/b.png" loading="lazy" alt="">',
  },
  { html: null, clean: '' },
])('cleans $html', async ({ html, clean }) => {
  expect((await show(html)).innerHTML).toBe(clean)
})

it('keeps oversized pictures and fixed elements inside its box', async () => {
  const box = await show(
    `<img src="${PICTURE}" style="width:2000px;height:900px"><p style="position:fixed;inset:0;margin:0"></p>`,
  )
  const height = (element: Element) => element.getBoundingClientRect().height

  // A height equal to the box's width shows that neither the 2000 nor the 900 pixels of the style
  // took effect.
  await expect.poll(() => height(box.querySelector('img')!)).toBe(box.clientWidth)
  // With `inset:0` a fixed element fills its containing block, which must be the box and not the
  // window.
  expect(height(box.querySelector('p')!)).toBe(height(box))
})

it('opens links inside the client and enlarges pictures', async () => {
  // The mock records the address without opening it.
  const openUrl = vi.spyOn(schemeHandler, 'openUrl').mockImplementation(() => {})
  onTestFinished(() => openUrl.mockRestore())
  await show(`<a href="https://a.example/?b=1&amp;c=2"><b>详情</b></a><img src="${PICTURE}" width="99" alt="商品图">`)

  await page.getByText('详情').click()
  // The parser has turned `&amp;` into a plain "&" by now.
  expect(openUrl).toHaveBeenCalledWith('https://a.example/?b=1&c=2')

  await page.getByAltText('商品图').click()
  // Searched in the whole document, since the enlarged picture need not be inside the box.
  await expect.poll(() => document.querySelector('.van-image-preview img')?.getAttribute('src')).toBe(PICTURE)
})
