import missing from '@/static/missing.svg'

/** A picture that could not be loaded gives way to the placeholder, without the browser's broken icon. */
export function showMissing({ target }: Event) {
  const picture = target as HTMLImageElement
  if (!picture.src.endsWith(missing)) picture.src = missing
}
