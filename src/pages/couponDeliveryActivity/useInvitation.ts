/*
 * Joins the link, the launch and the help into the state of the invitation page. Each time the
 * page is shown to a member, `show` works out the role, asks a helper for help and loads the
 * launch; a guest is asked to log in first if the link names a launch. `useLaunch` and `useHelp`
 * write to the same prompt, and the help reloads the launch through `content.load`. The stage then
 * decides what the main button does and what is shared.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { askToLogInForCampaign } from '@/common/member/askToLogIn'
import { useMembersOnly } from '@/common/page/membersOnly'
import { share_url } from '@/common/share/share_url'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { writeQuery, type Query } from '@/host'
import { artworkOf } from './activity'
import { helpQuery, readInvitationLink } from './invitationLink'
import { goHome, openActivityList, type Prompt } from './prompts'
import { useHelp } from './useHelp'
import { useLaunch } from './useLaunch'

/** One launch of an award, seen by its launcher or by a friend who came through the help link. */
export function useInvitation(query: Query) {
  const link = readInvitationLink(query)
  // Kept in a ref because a login changes it; `show` sets it again.
  const role = ref(link.role())
  const prompt = shallowRef<Prompt>()
  const isSharing = ref(false)
  const { isOnTop } = usePagePresence()
  const { content, launch, stage, left, relaunch, claim } = useLaunch(link, prompt)
  const { askOnce, help, isAnswered } = useHelp(link, prompt, content.load, launch)

  async function show() {
    role.value = link.role()
    if (role.value === 'helper') askOnce()
    // A link without a role loads nothing.
    if (role.value) await content.load()
  }

  async function askToLogIn() {
    // Goes home only while this page is on top, so a late answer does not take the member away
    // from another page.
    if (!(await askToLogInForCampaign()) && isOnTop()) goHome()
  }

  const isGuest = useMembersOnly(show, askToLogIn, { isLinkWhole: link.namesLaunch })
  const openList = () => openActivityList(link.actCode)

  const mainButton = computed(() => {
    if (stage.value === 'claimed') return { text: '去使用', act: goHome }
    if (stage.value === 'ready') return { text: '去领取', act: claim }
    if (stage.value === 'expired') return { text: '重新发起', act: role.value === 'helper' ? openList : relaunch }
    // Also the button while no stage is known yet.
    return { text: '立即邀请好友', act: () => (isSharing.value = true) }
  })

  // Closes the sharing panel when the launch moves on, for example when the countdown runs out
  // while it is open, since a link shared then would no longer ask for help.
  watch(stage, () => (isSharing.value = false))

  /** Only a launch that still takes help is shared; any other link leads on to the activity. */
  const sharedQuery = () =>
    stage.value === 'collecting' ? helpQuery(link, launch.value!) : writeQuery({ actCode: link.actCode })

  function card() {
    prompt.value = undefined
    const { shareTitle, sharePicture } = launch.value ?? artworkOf(undefined)
    return { title: shareTitle, imageUrl: sharePicture, query: sharedQuery() }
  }

  async function painting() {
    const poster = { title: launch.value?.award.name ?? '', qrCode: share_url.get_QRCode_imageurl(sharedQuery()) }
    // The poster code is loaded only when a poster is wanted.
    return (await import('@/common/share/posters/campaigns')).getTextShareFive_two(poster)
  }

  return {
    actCode: link.actCode,
    content,
    launch,
    stage,
    left,
    role,
    isGuest,
    prompt,
    mainButton,
    isBusy: computed(() => claim.isRunning || relaunch.isRunning),
    canHelp: computed(() => role.value === 'helper' && stage.value === 'collecting' && !isAnswered.value),
    help,
    claim,
    sharing: { isSharing, card, painting },
  }
}
