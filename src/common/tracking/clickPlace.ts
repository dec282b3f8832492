/** A block's position on its page, as the prefix of an item's position: 3 gives "3-". */
export function placeBefore(location: string | number) {
  const text = String(location)
  return text === '' || text.endsWith('-') ? text : `${text}-`
}
