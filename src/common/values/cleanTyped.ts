/**
 * A field's `formatter` that cleans only what is typed: a value from the server or from a recognised text stays as it
 * is. `present` returns the field's current value.
 */
export const cleanTyped = (clean: (text: string) => string, present: () => string) => (text: string) =>
  text === present() ? text : clean(text)

/** The same for the `maxlength` of Vant's `Field`, which would also cut a longer value that was filled in. */
export const limitTyped = (limit: number, present: string) => Math.max(limit, [...present].length)
