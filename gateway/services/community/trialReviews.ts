import { memberOf, ok, once, Refusal, type Answers, type Call } from '../../kit'
import { ownReview, submitReview } from '../../model/community/trials'
import { permitUpload } from '../../model/system/objectStore'
import { uploads } from '../../model/system/served'

function readReview({ shop, fields }: Call<'GROWGRASS/recommend/content/v1/saveOrUpdateAssess'>) {
  const { template, coverImage, title, content, videoUrl = '' } = fields
  // The paths arrive joined by commas: a.webp,b.webp gives two pictures.
  const pictures = coverImage.split(',').map((path) => ({ path }))
  if (template === 'I') return { template: 'I' as const, pictures, title, body: JSON.parse(content) }
  // This runs while the arguments of submitReview are still being built, so a refusal leaves
  // nothing saved.
  if (!uploads(shop).has(videoUrl)) throw new Refusal('视频不存在，请重新上传')
  return { template: 'V' as const, pictures, text: content, video: videoUrl }
}

const answers: Answers = {
  'ORDERTK/trial/v1/getQiniuInfo'({ shop }) {
    const { key, token } = permitUpload(shop)
    return ok({ qiniuKey: key, qiniuToken: token })
  },

  'GROWGRASS/recommend/content/v1/getAssessDetail'(call) {
    const { template, pictures, title, body, text, video } = ownReview(call.shop, memberOf(call), call.fields.assessId)
    const coverImage = pictures.map(({ path }) => path)
    // contentJson turns the body back into the JSON text that saving parsed; a review without a
    // body leaves it undefined.
    return ok({
      template,
      coverImage,
      title,
      contentJson: body && JSON.stringify(body),
      content: text,
      videoUrl: video,
    })
  },

  'GROWGRASS/recommend/content/v1/saveOrUpdateAssess': once((call) => {
    submitReview(call.shop, memberOf(call), call.fields.trialAutId, readReview(call))
    return ok(null)
  }),
}

export default answers
