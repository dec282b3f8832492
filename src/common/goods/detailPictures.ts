/** The address in double quotes, in single quotes or without any. */
const SOURCE = /<img\b[^>]*?\ssrc\s*=\s*(?:"([^"]+)"|'([^']+)'|([^\s"'>]+))/gi

/** The pictures of a product's description, in order. The rest of its HTML is not shown. */
export const detailPictures = (html: string | null | undefined) =>
  [...(html ?? '').matchAll(SOURCE)].map(([, ...forms]) => forms.join('').replaceAll('&amp;', '&'))
