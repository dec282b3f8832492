import { share_url } from '@/common/share/share_url'
import { shareCard } from '@/common/share/useShare'
import { localStore } from '@/common/storage/localStore'
import { onShareAppMessage } from '@/host'
import { settings } from '@settings'

/** A guide shares an invitation to the premium membership; everybody else shares the shop. */
function describeCard() {
  const guide = localStore.getLumo_DG_state()
  if (!guide || !(Number(guide.type) > 1)) {
    return { title: `禾岚栖町-${settings.slogan}`, path: share_url.get_MP_WEIXIN_path(), imageUrl: settings.shareImage }
  }
  const tag = encodeURIComponent(localStore.getLumo_my_tag())
  return {
    title: `${localStore.getNickName()}邀请您成为禾岚栖町尊享会员`,
    path: `/pages/packageMember/pages/memberOpenPage?tag=${tag}&memberGuider=${tag}`,
    imageUrl: `${settings.imageRoot}uniapp/member/icon_member_share.png`,
  }
}

/** Registers the my tab's share card, and returns the action of its invite button. */
export function useMyShare() {
  onShareAppMessage(describeCard)

  return () => {
    const { path, ...card } = describeCard()
    return shareCard({ ...card, link: settings.h5Path + path }, 'friends')
  }
}
