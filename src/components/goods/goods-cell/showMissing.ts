import missing from '@/static/missing.svg'

/** Swaps a picture that failed to load for the placeholder, to avoid the browser's broken-image icon. */
export function showMissing({ target }: Event) {
  const picture = target as HTMLImageElement
  if (!picture.src.endsWith(missing)) picture.src = missing
}
