import 'vue'

declare module 'vue' {
  /** Attributes and events that every component passes on to its root element. Vant's types leave them out. */
  interface AllowedComponentProps {
    role?: string
    inert?: boolean
    form?: string
    onKeydown?: (event: KeyboardEvent) => void
  }
}
