/*
 * Builds a ready Painting for each template from a few fixed products, sharers and one link;
 * drawing them is left to others. Small helpers supply the arguments that a family of templates
 * shares, and the two exported records call them while the module loads. A template that throws
 * therefore breaks the import and not just its own sample. The records are divided by whether the
 * template is handed the QR code, and their keys serve as the names of the samples.
 */
import { get_annualStatement, gradeCards } from '@/common/share/posters/annualStatement'
import { getScratchAreaShareImage, getShare_new_special, getTextShareFive_two } from '@/common/share/posters/campaigns'
import { gzh_share_json } from '@/common/share/posters/goodsCard'
import {
  getCmsDetailShareCommissionPainting,
  getGoodsDetailShareCommissionPainting,
  getPrivateGroupShareCommissionPainting,
} from '@/common/share/posters/goodsLarge'
import { getShare_store_QR_code } from '@/common/share/posters/invitation'
import { longPainting, type LongPoster } from '@/common/share/posters/long'
import { getPosterResult } from '@/common/share/posters/material'
import { get_new_ZoneShareFive } from '@/common/share/posters/newZone'
import { get_invitation_share_image, getTextShare, getTextShareFive, wordsOf } from '@/common/share/posters/page'
import type { Painting } from '@/common/share/posters/painting'
import { qrCodeUrl } from '@/common/share/posters/pictures'
import { getRedPackageShareCommissionPainting } from '@/common/share/posters/redPackets'
import { posters } from '@/common/share/posters/table'
import { settings } from '@settings'

/** Every template with sample data, among it the longest texts and prices: for the components page and the tests. */

export const sampleLink = `${settings.h5Path}/pages/goodsDetails/goodsDetailsPages?code=S654000191586&source=Share_image&tag=A1B2C3D4`

/**
 * Shared by all samples, so even a brand or raffle poster carries the code of the product in
 * sampleLink.
 */
const qrCode = qrCodeUrl(sampleLink)
const sharer = { avatar: settings.imageRoot + 'avatar/fox.webp', nickName: '小禾' }
/**
 * 23 characters against the two of sharer, to show what a template does with a name that is too
 * long for its place.
 */
const longSharer = { ...sharer, nickName: '每天都想囤全球好物的宁波小禾同学和她的两只橘猫' }
const pictureOf = (kind: string) => `${settings.imageRoot}goods/${kind}-1.webp`

/**
 * The everyday case: a short name and prices below a thousand. It has a futurePrice, with one
 * decimal, which suitcase lacks, so templates meet both cases.
 */
const serum = {
  goodsImage: pictureOf('serum'),
  storeName: '烟酰胺夜间修护精华液 30ml 提亮肤色 深层保湿',
  salesPrice: '168.00',
  linePrice: '259.00',
  futurePrice: '148.5',
}
/**
 * The extreme case: 40 characters without a blank, and prices of eight characters.
 */
const suitcase = {
  goodsImage: pictureOf('suitcase'),
  storeName: '全球臻选限量版多功能智能恒温行李箱大容量静音万向轮商务出差旅行登机箱二十寸银灰色',
  salesPrice: '12999.99',
  linePrice: '15999.99',
}
/**
 * Eight products whose prices rise by ten and alternate in their decimals: perfume at index 2
 * costs 79.00 and coffee at index 3 costs 89.90. The suitcase keeps its long price in the second
 * place, next to short ones.
 */
const flashList = {
  title: '5月1日 10:00场 全场低至3折',
  startDate: '2026-05-01 10:00:00',
  value: ['serum', 'suitcase', 'perfume', 'coffee', 'cream', 'toy', 'fish-oil', 'honey'].map((kind, index) => ({
    shareImage: pictureOf(kind),
    salesPrice: kind === 'suitcase' ? '12999.99' : `${59 + index * 10}.${index % 2 ? '90' : '00'}`,
    linePrice: kind === 'suitcase' ? '15999.99' : '199.00',
  })),
}
/**
 * The new customer template has field names of its own, so the products are renamed to fit. The
 * coupons run from two digits to 12999.99, the widest with the longest texts, and the serum gets a
 * price with one decimal.
 */
const zone = {
  coupons: [
    { discount: 30, dec: '全场通用', memo: '满99可用' },
    { discount: 10, dec: '指定商品可用', memo: '满11可用' },
    { discount: 12999.99, dec: '仅限保税仓大牌美妆商品使用', memo: '满20000元可用' },
  ],
  goods: [{ ...serum, salesPrice: '39.9' }, suitcase].map(({ goodsImage, storeName, salesPrice }) => ({
    img_url: goodsImage,
    materTitle: storeName,
    androidPrice: salesPrice,
  })),
}

/**
 * Looks the template up by its share type; a name that posters lacks fails right here, as the
 * module loads. The fields in more are spread last, so they can replace the short sharer or add
 * isFromJd.
 */
const ofType = (share_type: string, info?: object, more?: object) =>
  posters[share_type]!({ share_type, info, sharer, qrCode, ...more })
/**
 * The type of info asks for the fields of suitcase and lets others through, such as warehouse,
 * flash or futurePrice.
 */
const large = (share_type: string, info: typeof suitcase & Record<string, unknown>, isFromJd = false) =>
  getGoodsDetailShareCommissionPainting({ share_type, info, sharer, qrCode, isFromJd })
/**
 * The red packet templates get their user as info, under these names. ofType still passes the
 * short sharer beside it, so a long name here reaches the template through info alone.
 */
const wechatUser = ({ avatar, nickName }: typeof sharer) => ({ weixinImg: avatar, weixinName: nickName })
/**
 * The title comes after the words of the route and so wins over one that wordsOf may bring.
 */
const pageWords = (route: string, title: string) => ({ info: { ...wordsOf(route), title }, sharer, qrCode })

/**
 * The template name picks the banner picture, and the colour is chosen to go with it; the caller
 * adds the list and its layout.
 */
const longOn = (template: string, special_bg_color: string) => ({
  id: '57',
  tmpl_content: { special_bg_color, special_banner_img: `${settings.imageRoot}posterTemplate/${template}.webp` },
})
/**
 * The banner height is given as a number, so a sample can be built without first loading the
 * picture to measure it.
 */
const long = (poster: LongPoster) => longPainting(poster, { bannerHeight: 466, qrCode })
/**
 * Four entries fill two rows of two columns but leave one over in three columns, so both a full
 * and a broken last row appear.
 */
const longGoods = [suitcase, serum, serum, suitcase]
/**
 * Pictures alone, for the layouts with one and two columns; the one with three columns gets titles
 * and prices too.
 */
const longPictures = longGoods.map(({ goodsImage }) => ({ image_url: goodsImage }))

/**
 * The "lost" samples point to a missing.webp. Drawing them works only if the template gives that
 * picture a substitute, because drawPainting rejects otherwise. In the flash list just the first
 * of eight pictures is replaced, so the others show that one loss leaves them alone. "new
 * customers, few" covers an empty product list with a single coupon.
 */
export const samplesWithCode: Record<string, Painting> = {
  product: ofType('商品详情', serum),
  'product, long': ofType('商品详情', { ...suitcase, isActivityGoods: true }, { isFromJd: true, sharer: longSharer }),
  'flash product': ofType('秒杀详情', serum),
  'group product': ofType('团购商品详情', suitcase),
  'flash list': ofType('秒杀列表', flashList),
  'flash list, lost picture': ofType('秒杀列表', {
    ...flashList,
    value: [
      { ...flashList.value[0], shareImage: settings.imageRoot + 'goods/missing.webp' },
      ...flashList.value.slice(1),
    ],
  }),
  'flash campaign': ofType('活动秒杀列表', flashList, { sharer: longSharer }),
  invitation: ofType('我的邀请'),
  'invitation, lost avatar': ofType('我的邀请', undefined, {
    sharer: { ...sharer, avatar: settings.imageRoot + 'avatar/missing.webp' },
  }),
  store: getShare_store_QR_code({ info: 'A1B2C3D4E5F', sharer: longSharer, qrCode }),
  raffle: ofType('0元抽大牌'),
  brand: getTextShareFive(pageWords('pages/search/brandPages', '兰栀')),
  bestsellers: getTextShareFive(pageWords('pages/packageBestseller/pages/bestsellerList', '美妆护肤排行榜TOP10')),
  campaign: getShare_new_special({ picture: serum.goodsImage, sharer, qrCode }),
  'campaign, wide picture': getShare_new_special({ picture: settings.shareImage, sharer: longSharer, qrCode }),
  'new customers': get_new_ZoneShareFive({ ...zone, sharer: longSharer, qrCode }),
  'new customers, few': get_new_ZoneShareFive({ coupons: zone.coupons.slice(0, 1), goods: [], sharer, qrCode }),
  help: getTextShareFive_two({ title: '100元全球好物通用券', qrCode }),
  'help, long': getTextShareFive_two({ title: suitcase.storeName, qrCode }),
  'scratch card': getScratchAreaShareImage({ kind: 'activity', qrCode }),
  'scratch card, help': getScratchAreaShareImage({ kind: 'help', qrCode }),
  distributor: long({
    ...longOn('baby', '#CFE4FF'),
    jump_link: '',
    poster_list: [suitcase, serum].map(({ goodsImage, storeName, salesPrice, linePrice }) => ({
      commodity_iamge: goodsImage,
      commodity_name: storeName,
      commodity_quantity: '1个',
      commodity_price: salesPrice,
      commodity_old_price: linePrice,
      commodity_tpye: 'seckill',
      commodity_address: '',
      warehouse_name: '',
      commodity_is_JD: 'Y',
    })),
  }),
  'long, one column': long({
    ...longOn('beauty', '#D63263'),
    share_type: 'list1',
    banner_img_height_bk_list1: 370,
    poster_list: longPictures.slice(2),
  }),
  'long, two columns': long({
    ...longOn('health', '#0E8259'),
    share_type: 'list2',
    banner_img_height_bk_list2: 170,
    poster_list: longPictures,
  }),
  'long, three columns': long({
    ...longOn('choice', '#7C1BFF'),
    share_type: 'list3',
    poster_list: longGoods.map(({ goodsImage, storeName, salesPrice }) => ({
      image: goodsImage,
      title: storeName,
      price: salesPrice,
    })),
  }),
  material: getPosterResult({
    background: settings.imageRoot + 'material/beauty.webp',
    qrCode,
    codeBox: { left: 544, top: 1118, width: 165, height: 165 },
  }),
  'large product': large('商品详情', { ...serum, warehouse: '保税2仓（杭州）' }),
  'large product, long': large('商品详情', { ...suitcase, warehouse: '保税12仓（杭州）', isActivityGoods: true }, true),
  'large flash product': large('秒杀详情', { ...serum, flash: { is_activity: true, startTime: '2026-05-01 10:00' } }),
  'product without price': getCmsDetailShareCommissionPainting({ info: suitcase, sharer: longSharer, qrCode }),
  'private group': getPrivateGroupShareCommissionPainting({ qrCode }),
  'page without caption': getTextShare(pageWords('pages/packageGroup/pages/groupListPage', '超值团购')),
  shop: get_invitation_share_image({ sharer, qrCode }),
  'red packet campaign': ofType('红包活动'),
  'red packet of the boss': ofType(`${settings.redPacketPersona}发红包`, wechatUser(longSharer)),
  'red packet 520': ofType('520膨胀红包', wechatUser(sharer)),
  'red packet 618': ofType('618膨胀红包', wechatUser({ ...sharer, nickName: '爱囤货的小禾同学' })),
  'red packet 11': ofType('11膨胀红包', wechatUser(longSharer)),
  'red packet of a member': getRedPackageShareCommissionPainting({ sharer, qrCode }),
}

/**
 * A grade added to gradeCards gets its sample by itself, while 新朋友 is listed by hand. The titles
 * become keys beside the link cards, so a grade with the name of a link card would replace it.
 */
export const samplesWithoutCode: Record<string, Painting> = {
  'link card': gzh_share_json({ ...serum, share_page: '商品详情' }),
  'link card, long': gzh_share_json({ ...suitcase, share_page: '秒杀详情' }),
  ...Object.fromEntries(
    [...Object.keys(gradeCards), '新朋友'].map((title) => [title, get_annualStatement({ title, days: 1365 })]),
  ),
}
