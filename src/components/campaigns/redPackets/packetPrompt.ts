/** What `packet-dialog` shows. */
export interface PacketPrompt {
  title: string
  /** "\n" breaks the line. */
  text?: string
  /** Yuan, in large figures. */
  amount?: string
  /** The last one is the primary action. */
  buttons: PromptButton[]
  /** It has no close control and can only be answered. */
  isFixed?: boolean
}

export interface PromptButton {
  text: string
  act?: () => unknown
  /** The dialog stays, because the action replaces it or may be tried again. */
  keepsOpen?: boolean
}
