/** A ready-made picture of 750 × 1334 with a place for a QR code. */
export interface MaterialPicture {
  /** Image URL. */
  banner_image_show: string
  /** "top/left" of the code. */
  qrcode_location: string
  /** "width/height" of the code. */
  qrcode_size: string
  /** Where the code leads. */
  qrcode_url: string
}

export interface MaterialSubject {
  id: number | string
  title: string
  /** The text that members post with the pictures. */
  desc: string | null
  subjectPostersList: MaterialPicture[] | null
}

declare module '@/common/calls' {
  interface Calls {
    'DEDEDI/api/MaterialSubject/index': {
      fields: { page: number; rows: number; show_type: 'orvell' }
      reply: Reply<null> & { data: { data: MaterialSubject[] | null } | null }
    }
    'DEDEDI/api/MaterialSubject/detail': {
      fields: { id: string }
      reply: Reply<null> & { data: MaterialSubject | null }
    }
  }
}
