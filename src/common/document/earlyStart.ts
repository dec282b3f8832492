/** What the script in index.html has requested while the app's code was loading; see `src/early/main.ts`. */
interface EarlyStart {
  /** By `replyKey`. A request that failed resolves to undefined. */
  replies: Map<string, { sentAt: number; reply: Promise<Record<string, any> | undefined> }>
  /** By address. Holding the elements keeps their pictures in the browser's memory. */
  pictures: Map<string, HTMLImageElement>
}

/** The script and the app are separate bundles, so they meet in a global. */
const shared = globalThis as { earlyStart?: EarlyStart }

export const earlyStart = (shared.earlyStart ??= { replies: new Map(), pictures: new Map() })
