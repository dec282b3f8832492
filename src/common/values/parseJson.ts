/** JSON from a reply or a link, which may be missing or damaged: then undefined. The type is not checked. */
export function parseJson<Value = unknown>(text: string | null | undefined): Value | undefined {
  try {
    return JSON.parse(text ?? '') ?? undefined
  } catch {
    return undefined
  }
}
