import { slice } from '../kit'

export interface LoggedEvent {
  actionName: string
  userId?: string
  time: number
  [field: string]: unknown
}

/** What the client reported, oldest first; other services answer from it. */
export const eventLog = slice((): LoggedEvent[] => [])
