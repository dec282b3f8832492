import { slice } from '../../kit'

interface LoggedEvent {
  actionName: string
  userId?: string
  time: number
  [field: string]: unknown
}

/** The events that the client reported, oldest first. Other services read it. */
export const eventLog = slice((): LoggedEvent[] => [])
