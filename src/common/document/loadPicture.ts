/** Fetches a picture. While the result is kept, an `<img>` with the same address needs no request. */
export async function loadPicture(src: string) {
  const picture = new Image()
  picture.src = src
  await picture.decode()
  return picture
}
