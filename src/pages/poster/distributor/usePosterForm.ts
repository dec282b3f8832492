/*
 * Collects the design, name and link of a new poster and creates it on the server. Choosing a
 * template and copying an existing poster both fill the same form, while the template itself is
 * kept beside it because its id is needed on submit. Preview and submit share one design check,
 * and submit also demands a name and a login.
 */
import { reactive, ref, shallowRef } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { requireLogin } from '@/common/member/loginRequest'
import { useLateSave } from '@/common/page/lateSave'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, request, toastFailure } from '@/common/server/request'
import { hexColor } from '@/common/share/posterColor'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { oneTrip } from '@/common/waiting/oneTrip'
import { writeQuery } from '@/host'
import type { PosterTemplate } from './calls'
import { detailsLink, findPoster, MAX_NAME_LENGTH, NAME_TOO_LONG, NO_NAME } from './posterRecord'

export async function findTemplates() {
  const { data } = await request.LumoRequest('DEDEDI/api/sharePoster/getSharePosterTmpl', {}, { method: 'GET' })
  return listOf(data)
}

/** The server may have created the poster, and posters cannot be deleted: the list tells before a second try. */
function checkList() {
  schemeHandler.gotoPage('/pages/poster/pages/posterListPage')
  showPrompt.LUMOshowToast('未收到结果，请查看是否已新建')
}

/** The form for a new poster. */
export function usePosterForm(onCreated: () => void) {
  const form = reactive({ copyId: '', name: '', banner: '', color: '', link: '' })
  const template = shallowRef<PosterTemplate>()
  const reportLateSave = useLateSave()
  /** The picture of a finished poster below the form. */
  const example = ref('')

  // Leaves the form alone, so that `copy` can keep the banner and colour of the copied poster;
  // `chooseTemplate` overwrites both.
  function showTemplate(chosen: PosterTemplate) {
    template.value = chosen
    example.value = chosen.example_img_show
  }

  function chooseTemplate(chosen: PosterTemplate) {
    showTemplate(chosen)
    form.banner = chosen.special_banner_img
    form.color = chosen.special_bg_color
  }

  const copy = oneAttempt(async ({ whileOpen }) => {
    try {
      const { id, poster_name, jump_link, tmpl_id, tmpl_content } = await whileOpen(findPoster(form.copyId.trim()))
      showPrompt.LUMOshowToast('查询成功，内容已填充')
      // The example of an earlier choice goes now, and another appears only if the copied poster's
      // template is found in the list.
      example.value = ''
      form.name = poster_name
      // Saving an edited poster stores the link of its own page: the copy is to lead to its own, too.
      form.link = jump_link === detailsLink(id) ? '' : jump_link
      // `??` keeps the form's own value when the copied poster has none, but takes over an empty
      // string.
      form.color = tmpl_content?.special_bg_color ?? form.color
      form.banner = tmpl_content?.special_banner_img ?? form.banner
      // Ids are compared as text, so that 12 and "12" match.
      const copied = (await whileOpen(findTemplates())).find((one) => String(one.id) === String(tmpl_id))
      if (copied) showTemplate(copied)
    } catch (error) {
      toastFailure(error)
    }
  })

  // Gives the first problem in this order, or undefined. The name is checked only for its length,
  // so a preview works without one.
  function designProblem() {
    if (!form.color) return '背景色不能为空'
    if (!hexColor(form.color)) return '请输入背景色'
    if (!form.banner) return 'banner不能为空'
    if (form.name.length > MAX_NAME_LENGTH) return NAME_TOO_LONG
    if (!template.value) return '请选择海报模板'
  }

  function preview() {
    const problem = designProblem()
    if (problem) return void showPrompt.LUMOshowToast(problem)
    const query = writeQuery({ banner_image: form.banner, p_background_color: form.color })
    schemeHandler.gotoPage(`/pages/poster/pages/previewPoster?${query}`)
  }

  const submit = oneTrip(async ({ leave }) => {
    // A missing name, or one of spaces only, is reported before any problem of the design.
    const problem = form.name.trim() ? designProblem() : NO_NAME
    if (problem) return showPrompt.LUMOshowToast(problem)
    if (!requireLogin()) return
    try {
      await request.LumoRequest_LUMOGAPI_php_two('DEDEDI/api/sharePoster/addSharePoster', {
        tmplId: String(template.value!.id),
        title: form.name,
        tmplContent: JSON.stringify({ special_bg_color: form.color.trim(), special_banner_img: form.banner }),
        mobile: localStore.getorvell_userInfo_mobileNumber(),
        jumpUrl: form.link.trim() || undefined,
      })
    } catch (error) {
      // Only a lost answer leads away from the form; after other errors the entries stay for
      // another try.
      return failedWith(error, 'no answer') ? leave(checkList) : toastFailure(error)
    } finally {
      // Placed in `finally` because the returns in `catch` would skip a call further down: it runs
      // after success, a refusal and a lost answer alike.
      reportLateSave()
    }
    showPrompt.LUMOshowToast('新建成功')
    onCreated()
    return oneAttempt.done
  })

  return { form, template, example, chooseTemplate, copy, preview, submit }
}
