/** The pictures of a goods' description, in their order. Of its HTML nothing else is shown. */
export const detailPictures = (html: string | null | undefined) =>
  [...(html ?? '').matchAll(/<img\b[^>]*?\ssrc="([^"]+)"/gi)].map(([, address]) => address!.replaceAll('&amp;', '&'))
