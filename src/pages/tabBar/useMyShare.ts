import { share_url } from '@/common/share/share_url'
import { shareCard } from '@/common/share/useShare'
import { localStore } from '@/common/storage/localStore'
import { onShareAppMessage } from '@/host'
import { settings } from '@settings'

/** A guide invites into the premium membership, everybody else into the shop. */
function describeCard() {
  const guide = localStore.getLumo_DG_state()
  if (!guide || !(Number(guide.type) > 1)) {
    return { title: settings.shareTitle, path: share_url.get_MP_WEIXIN_path(), imageUrl: settings.shareImage }
  }
  const tag = encodeURIComponent(localStore.getLumo_my_tag())
  return {
    title: `${localStore.getNickName()}邀请您成为禾岚栖町尊享会员`,
    path: `/pages/packageMember/pages/memberOpenPage?tag=${tag}&memberGuider=${tag}`,
    imageUrl: settings.shareImage,
  }
}

/** Lets the my tab be shared, by the phone's own menu and by what its button calls. */
export function useMyShare() {
  onShareAppMessage(describeCard)

  return () => {
    const { path, ...card } = describeCard()
    return shareCard({ ...card, link: settings.h5Path + path }, 'friends')
  }
}
