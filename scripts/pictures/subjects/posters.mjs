/*
 * Registers poster backgrounds built from lists of placed objects. The page posters begin with a
 * tint and go to `posterPicture`; the invitation has its own builder, and the raffle is put
 * together here on a campaign ground. The flash poster is that ground alone, without objects.
 */
import { campaignGround, group, invitationPicture, picture, posterPicture } from '../draw.mjs'

/** Poster backgrounds: tint and objects, each with its centre, bottom and size. */
const posters = {
  category_image_share: [
    'peach',
    ['milk-powder-1', 190, 1000, 250],
    ['perfume-1', 560, 1000, 250],
    ['shopping-bags', 375, 1030, 330],
    ['coffee-1', 175, 1078, 170],
    ['teddy-bear', 580, 1080, 170],
  ],
  brand_image_share: [
    'lilac',
    ['body-lotion-1', 185, 1000, 270],
    ['perfume-1', 570, 1000, 250],
    ['serum-1', 375, 1030, 380],
    ['cream-1', 200, 1078, 160],
    ['lipstick', 560, 1080, 160],
  ],
  top_image_share: [
    'lemon',
    ['fish-oil-1', 180, 1000, 250],
    ['red-wine-1', 575, 1000, 300],
    ['trophy', 375, 1040, 370],
    ['honey-pot', 185, 1080, 160],
    ['1st-place-medal', 570, 1080, 150],
  ],
  Group_list_image_share: [
    'rose',
    ['diapers-1', 180, 1000, 250],
    ['shampoo-1', 580, 1000, 270],
    ['wrapped-gift', 375, 1040, 350],
    ['red-envelope', 190, 1080, 170],
    ['coin', 565, 1080, 140],
  ],
  invitation: [
    ['perfume-1', 330, 508, 210],
    ['milk-powder-1', 765, 508, 210],
    ['shopping-bags', 550, 532, 270],
    ['wrapped-gift', 895, 512, 150],
    ['cream-1', 200, 512, 120],
  ],
  raffle: [
    ['suitcase-1', 165, 610, 220],
    ['perfume-1', 590, 600, 210],
    ['handbag-1', 375, 630, 300],
    ['watch-1', 205, 660, 130],
    ['headphones-1', 560, 665, 150],
  ],
}

export default function draw(add) {
  // These two lists start directly with an object and have no tint, so they are taken out before
  // the loop, which hands the rest to `posterPicture`. A new entry without a tint needs the same
  // treatment.
  const { invitation, raffle, ...pages } = posters
  // The key becomes the file name as it stands, capitals and underscores included.
  for (const [name, poster] of Object.entries(pages)) {
    add(`src/static/posters/${name}.webp`, 1125, () => posterPicture(poster))
  }
  add('src/static/posters/invitation.webp', 1125, () => invitationPicture(invitation))
  add('src/static/posters/flash.webp', 1125, () => picture(750, 1381, campaignGround(750, 1381, '#FF8A5C', '#FB3737')))
  // The canvas is 1200 high and the objects end at y 665, which leaves the lower part of the
  // ground empty.
  add('src/static/posters/raffle.webp', 1125, () =>
    picture(750, 1200, campaignGround(750, 1200, '#B66BFF', '#7C1BFF') + group(raffle)),
  )
}
