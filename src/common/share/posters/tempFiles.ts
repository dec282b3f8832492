/** Object URLs by file name. A web page has no data folder, so these files last until the app is closed. */
const files = new Map<string, string>()

function decode(dataUrl: string) {
  const [, extension, data] = /^data:image\/(\w+);base64,(.+)$/.exec(dataUrl) ?? []
  if (!extension || !data) return undefined
  try {
    return { extension, bytes: Uint8Array.from(atob(data), (character) => character.charCodeAt(0)) }
  } catch {
    return undefined
  }
}

function remove(fileName: string) {
  const address = files.get(fileName)
  if (address) URL.revokeObjectURL(address)
  return files.delete(fileName)
}

/** Keeps the picture of a data URL as a file, in place of an earlier one of that name, and resolves to its address. */
export async function base64ToSave(dataUrl: string, name = 'tmp_base64src') {
  const picture = decode(dataUrl)
  if (!picture) throw new Error('ERROR_BASE64SRC_PARSE')
  const fileName = `${name}.${picture.extension}`
  try {
    const address = URL.createObjectURL(new File([picture.bytes], fileName, { type: `image/${picture.extension}` }))
    remove(fileName)
    files.set(fileName, address)
    return address
  } catch (cause) {
    throw new Error('ERROR_BASE64SRC_WRITE', { cause })
  }
}

/** Deletes the JPG file of the default name. Never rejects. */
export async function removeSave() {
  if (remove('tmp_base64src.jpg')) console.info('文件删除成功')
  else console.info('readdir文件删除失败：', 'no such file')
}
