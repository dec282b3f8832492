import DOMPurify from 'dompurify'
import { httpChangeHttps } from '@/common/values/secureAddress'
import { serverStyle } from '@/common/values/serverStyles'

/** A web address or a page of this client. */
const OPENABLE = /^(https?:\/\/|\/pages\/)/

/** Server HTML as inert content: no scripts, frames, forms or style sheets, and no classes that our styles would match. */
export function cleanHtml(html: string) {
  const content = DOMPurify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'textarea', 'select', 'button', 'dialog', 'area'],
    FORBID_ATTR: ['class', 'id', 'name', 'srcset', 'popover'],
    ALLOW_DATA_ATTR: false,
    RETURN_DOM_FRAGMENT: true,
  })
  if (!content) return new DocumentFragment()
  for (const styled of content.querySelectorAll('[style]')) {
    styled.setAttribute('style', serverStyle(styled.getAttribute('style')))
  }
  for (const link of content.querySelectorAll('a')) {
    if (!OPENABLE.test(link.getAttribute('href') ?? '')) link.removeAttribute('href')
  }
  for (const picture of content.querySelectorAll('img')) {
    const address = picture.getAttribute('src')
    if (address) Object.assign(picture, { loading: 'lazy', alt: picture.alt, src: httpChangeHttps(address) })
    else picture.remove()
  }
  return content
}
