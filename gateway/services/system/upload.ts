/*
 * Keeps uploaded pictures per shop and answers with the path under which each is stored.
 */
import { memberOf, ok, Refusal, via, type Call } from '../../kit'
import { uploads } from '../../model/system/served'

function keep({ shop, file }: Pick<Call, 'shop' | 'file'>) {
  if (!file?.type.startsWith('image/')) throw new Refusal('请上传图片')
  // Numbered by the count so far: the first PNG becomes `upload/1.png`. Paths stay unique only
  // while nothing is removed.
  const path = `upload/${uploads(shop).size + 1}.${file.type.slice('image/'.length)}`
  uploads(shop).set(path, file)
  return path
}

const answers = via('uploadImage', {
  'ORDERTK/upload/v1/uploadFile': (call) => ok(keep(call)),
  'MEMBERTK/identity/v1/saveImage'(call) {
    // Runs before `keep`, so that a call it refuses stores no file.
    memberOf(call)
    const imgUri = keep(call)
    return ok({ imgUri, imgUrl: `${call.origin}/pic/${imgUri}` })
  },
})

export default answers
