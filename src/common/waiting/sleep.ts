/** Resolves after `ms`, also on a hidden or closed page. A delay that must end with its page uses `usePageTimer`. */
export const sleep = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms))
