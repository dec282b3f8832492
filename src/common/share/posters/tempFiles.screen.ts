/*
 * Checks kept pictures by fetching their object URLs.
 */
import { expect, it } from 'vitest'
import { base64ToSave, removeSave } from './tempFiles'

it('keeps the bytes of a picture until it is removed', async () => {
  // The type must be jpg: `removeSave` deletes only `tmp_base64src.jpg`.
  const address = await base64ToSave('data:image/jpg;base64,/9gA')
  expect([...new Uint8Array(await (await fetch(address)).arrayBuffer())]).toEqual([255, 216, 0])
  await removeSave()
  await expect(fetch(address)).rejects.toThrow()
})

it.each(['https://example.test/a.png', 'data:image/png;base64,%%'])('refuses %s', async (text) => {
  // The second address passes the pattern, but `atob` throws on "%%".
  await expect(base64ToSave(text)).rejects.toThrow('ERROR_BASE64SRC_PARSE')
})
