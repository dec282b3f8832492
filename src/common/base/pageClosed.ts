/** Ends an attempt whose page was closed. It is no failure: `toastFailure` and `ignoreFailure` pass over it. */
export class PageClosed extends Error {}
