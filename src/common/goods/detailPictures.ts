/** The pictures of a product's description, in order. The rest of its HTML is not shown. */
export const detailPictures = (html: string | null | undefined) =>
  [...(html ?? '').matchAll(/<img\b[^>]*?\ssrc="([^"]+)"/gi)].map(([, address]) => address!.replaceAll('&amp;', '&'))
