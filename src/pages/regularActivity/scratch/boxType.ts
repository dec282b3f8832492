/** The pop-ups of the scratch card. */
export type BoxType =
  | `T${30 | 31 | 41 | 42 | 43 | 44 | 45 | 51 | 66 | 72 | 105 | 107 | 110 | 141}`
  /** A kind of prize that this client doesn't know. */
  | 'otherPrize'
  /** The draw was sent, but its reply was lost. */
  | 'noResult'
