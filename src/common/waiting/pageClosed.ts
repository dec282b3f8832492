/** Ends an attempt whose page was closed. Not a failure: `toastFailure` and `ignoreFailure` skip it. */
export class PageClosed extends Error {}
