/** A text for shoppers, such as rules or a guide. */
export interface Text {
  title: string
  /** One line below the title. */
  subtitle?: string
  /** The heading may be empty. "\n" starts a new paragraph. `art` stands beside the part. */
  parts: [heading: string, text: string, art?: string][]
  /** An illustration: the name of a file in `gateway/pictures/text/`. */
  art?: string
  /** Gold on night, for a page whose transparent title bar lies over the picture. */
  isNight?: boolean
}

/** A picture on the image host that is a whole text. The client uses the text as `alt`; the stand-in draws it. */
export interface PictureText extends Text {
  /** Below the image root. */
  path: string
}

/** The default export of each file in this folder. */
export type PictureTexts = Record<string, PictureText>
