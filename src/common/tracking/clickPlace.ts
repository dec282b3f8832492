/** The place of a block on its page, as it stands before the place of a thing in it: 3 gives "3-". */
export function placeBefore(location: string | number) {
  const text = String(location)
  return text === '' || text.endsWith('-') ? text : `${text}-`
}
