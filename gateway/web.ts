/*
 * Builds one table of texts when the module loads and serves it through a Hono app. `openWeb`
 * first looks the request path up in that table and answers with a page or a picture; only a miss
 * goes on to the redirects, the chat and finally the catch-all pages. The order of registration
 * matters, because the first handler that returns a response ends the request. The HTML pages
 * share one frame, `page`, and `html` escapes the texts and query values put into it.
 */
import { Hono } from 'hono'
import { html, raw } from 'hono/html'
import type { PictureTexts, Text } from '../src/texts/types'
import { textPicture } from './textPicture'

/** Texts by URL path. Each is served as a web page or, if its URL has an image extension, as a picture. */
export type Texts = Record<string, Text>

const tables = import.meta.glob<Texts>('./texts/*.ts', { eager: true, import: 'default' })
/**
 * If two tables have the same path, the later one wins without notice.
 */
const texts: Texts = Object.assign({}, ...Object.values(tables))

// The client has these texts too, as the `alt` of their pictures.
const pictureTables = import.meta.glob<PictureTexts>(['../src/texts/*.ts', '!**/types.ts'], {
  eager: true,
  import: 'default',
})
// Runs after the merge above, so a picture text replaces an entry with the same path. A `path` of
// `a/b.png` is served at `/pic/a/b.png`.
for (const text of Object.values(pictureTables).flatMap((table) => Object.values(table)))
  texts[`/pic/${text.path}`] = text

/**
 * Inserted with `raw`, because `html` would turn the quotes around font names into entities, which
 * browsers do not decode inside `style`.
 */
const style = `
  :root { color-scheme: light; font: 16px/1.7 -apple-system, "PingFang SC", "Noto Sans SC", "Noto Sans CJK SC", sans-serif; color: #363636; }
  * { box-sizing: border-box; margin: 0; }
  body { max-width: 640px; min-height: 100vh; margin: 0 auto; padding: 12px 10px 32px; background: #f5f5f5; }
  h1 { padding: 12px; color: #1a1a1a; font-size: 22px; line-height: 1.3; }
  section, form, dl { margin-bottom: 10px; padding: 14px 12px; border-radius: 10px; background: #fff; overflow-wrap: anywhere; }
  h2 { color: #1a1a1a; font-size: 16px; }
  dt { color: #6e6e76; font-size: 13px; }
  dd + dt { margin-top: 10px; }
  footer { padding: 12px; color: #6e6e76; font-size: 12px; text-align: center; }
  input, button { min-height: 44px; padding: 0 16px; border: 0; border-radius: 22px; font: inherit; }
  input { flex: 1; min-width: 0; background: #f6f6f8; }
  button { background: #7c1bff; color: #fff; }
`

const page = (title: string, body: unknown) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
      <title>${title}</title>
      <style>
        ${raw(style)}
      </style>
      <h1>${title}</h1>
      <script>
        // The client's title bar already shows the title.
        if (parent !== window) document.querySelector('h1').hidden = true
      </script>
      ${body}
      <footer>禾岚栖町演示商店</footer>
    </html>`

/**
 * Shows only the title, headings and texts; a subtitle or art appears only when the text is drawn
 * as a picture.
 */
const textPage = ({ title, parts }: Text) =>
  page(
    title,
    parts.map(
      ([heading, text]) =>
        html`<section>
          ${heading && html`<h2>${heading}</h2>`}
          <p>${text}</p>
        </section>`,
    ),
  )

/**
 * An empty `visitor` drops the comma and name from the greeting. The script cancels the submit,
 * which would reload the page and lose the talk, and adds the message through `textContent`, so
 * typed markup shows as plain text.
 */
const chat = (visitor: string) =>
  page(
    '在线客服',
    html`<div id="talk">
        <section><p>您好${visitor && `，${visitor}`}。演示商店没有人工客服在线，您写的内容不会发给任何人。</p></section>
      </div>
      <form style="position: sticky; bottom: 0; display: flex; gap: 8px">
        <input name="text" aria-label="消息" placeholder="请输入消息" autocomplete="off" required />
        <button>发送</button>
      </form>
      <script>
        document.forms[0].onsubmit = (event) => {
          event.preventDefault()
          const line = document.createElement('section')
          line.style.textAlign = 'right'
          line.textContent = event.target.text.value
          document.getElementById('talk').append(line)
          event.target.reset()
          line.scrollIntoView()
        }
      </script>`,
  )

/** Masks a secret: enough to see that it arrived, not enough to use it. */
const shownValue = (name: string, value: string) => (/token/i.test(name) && value ? value.slice(0, 4) + '…' : value)

/**
 * Lists parameters in the order of the URL, a repeated name once for each value.
 * `userToken=abcdefgh` shows as `abcd…`, and an empty value as （空）.
 */
const received = (address: URL) =>
  page(
    '网页',
    html`<dl>
      <dt>地址</dt>
      <dd>${address.pathname}</dd>
      ${[...address.searchParams].map(
        ([name, value]) =>
          html`<dt>${name}</dt>
            <dd>${shownValue(name, value) || '（空）'}</dd>`,
      )}
    </dl>`,
  )

/** The shop's web site: its texts, its chat, and for any other URL a page that shows what it received. */
export function openWeb() {
  const web = new Hono()

  web.use(async (context, next) => {
    const text = texts[context.req.path]
    if (!text) return next()
    if (!/\.(svg|png|jpg|webp)$/.test(context.req.path)) return context.html(textPage(text))
    // The content type is SVG even for a URL that ends in `.png`, since the header tells the
    // browser how to read the body.
    return context.body(await textPicture(text), 200, { 'content-type': 'image/svg+xml' })
  })

  // Share links and QR codes name a page under the web root.
  web.get('/h5/pages/*', (context) => {
    const { pathname, search } = new URL(context.req.url)
    // The query moves behind the `#` with the path: `/h5/pages/a?id=5` leads to `/#/pages/a?id=5`,
    // so the client reads it from the fragment.
    return context.redirect(`/#${pathname.slice('/h5'.length)}${search}`)
  })
  web.get('/h5/hybrid/*', (context) => {
    const { pathname, search } = new URL(context.req.url)
    // Here the query stays an ordinary one: `/h5/hybrid/html/a.html?id=5` leads to
    // `/hybrid/html/a.html?id=5`.
    return context.redirect(pathname.slice('/h5'.length) + search)
  })
  // Hono by default tells a path with a final slash from one without, so both forms are named.
  web.get('/h5', (context) => context.redirect('/'))
  web.get('/h5/', (context) => context.redirect('/'))

  web.get('/h5/service/client', (context) => context.html(chat(context.req.query('code') ?? '')))

  for (const path of ['/h5/*', '/shop/*', '/yx/*', '/o/*', '/score/*', '/pic/static/yx/*', '/pic/static/o/*']) {
    web.get(path, (context) => context.html(received(new URL(context.req.url))))
  }
  return web
}
