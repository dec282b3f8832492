/*
 * Serves poster subjects, as a page of the list or one by id, both built from fixed data with
 * picture addresses made for the caller's origin.
 */
import { materialSubjects } from '../../data/materialSubjects'
import { ok, pageOf, type Answers } from '../../kit'

/**
 * Each entry of pictures becomes a poster: the key names the image file and the value is the link
 * for its QR code.
 */
const subjectsAt = (origin: string) =>
  materialSubjects.map(({ pictures, ...subject }) => ({
    ...subject,
    subjectPostersList: Object.entries(pictures).map(([name, link]) => ({
      banner_image_show: `${origin}/pic/material/${name}.webp`,
      qrcode_location: '1118/544',
      qrcode_size: '165/165',
      qrcode_url: link,
    })),
  }))

/**
 * In both replies data follows the spread, so it replaces the null that ok was given.
 */
const answers: Answers = {
  'DEDEDI/api/MaterialSubject/index': ({ fields, origin }) => ({
    ...ok(null),
    data: { data: pageOf(subjectsAt(origin), fields.page, fields.rows) },
  }),

  'DEDEDI/api/MaterialSubject/detail': ({ fields, origin }) => ({
    ...ok(null),
    data: subjectsAt(origin).find(({ id }) => String(id) === fields.id) ?? null,
  }),
}

export default answers
