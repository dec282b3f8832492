/*
 * Draws the member card's surface, the invitation pop-up's background and a tilted crown. Each
 * picture defines its own gradients, and `rings` and `tilted` supply the shared shapes.
 */
import { drawObject, picture } from '../draw.mjs'

/**
 * `paint` is a string of raw stroke attributes, so the caller sets colour, opacity and width
 * together for all its rings.
 */
const rings = (x, y, radii, paint) =>
  radii.map((r) => `<circle cx="${x}" cy="${y}" r="${r}" fill="none" ${paint}/>`).join('')
const tilted = (degrees, x, y, svg) => `<g transform="rotate(${degrees} ${x} ${y})">${svg}</g>`

/** Brushed gold with fine engraved rings, as on a metal card. */
function card() {
  const stops =
    '<stop stop-color="#FFF4D9"/><stop offset=".5" stop-color="#F7E3B5"/><stop offset="1" stop-color="#E3BC78"/>'
  // Nine radii from 120 to 328 in steps of 26. With their centre near the top right corner, the
  // canvas edge cuts the rings into arcs.
  const radii = Array.from({ length: 9 }, (_, ring) => 120 + ring * 26)
  return picture(
    710,
    460,
    `<linearGradient id="gold" x2="1" y2="1">${stops}</linearGradient><path fill="url(#gold)" d="M0 0h710v460H0z"/>
    ${rings(590, 70, radii, 'stroke="#B98A3C" stroke-opacity=".16" stroke-width="1.5"')}
    <path d="M250 0h120L170 460H50z" fill="#fff" opacity=".16"/>`,
  )
}

/** The pop-up that starts the invitation task. Its words and its button go on the lower half. */
function task() {
  const glow =
    '<radialGradient id="glow" cy=".28" r=".6"><stop stop-color="#8450D6"/><stop offset="1" stop-color="#2A1747"/></radialGradient>'
  // The envelope turns about its own middle: a 250 box at 175, 90 is centred on 300, 215. Coins
  // and sparkles follow it and so lie in front.
  return picture(
    600,
    720,
    `${glow}<rect x="1" y="1" width="598" height="718" rx="32" fill="url(#glow)" stroke="#EBC98C" stroke-width="2"/>
    ${rings(300, 220, [160, 196], 'stroke="#EBC98C" stroke-opacity=".24" stroke-width="2"')}
    ${tilted(8, 300, 215, drawObject('red-envelope', 175, 90, 250))}
    ${drawObject('coin', 130, 255, 100)}${drawObject('coin', 385, 280, 80)}${drawObject('sparkles', 430, 70, 70)}`,
  )
}

export default function draw(add) {
  add('src/static/member/card.webp', 1065, card)
  add('src/static/member/task.webp', 900, task)
  add('src/static/member/crown.webp', 400, () =>
    picture(240, 240, tilted(10, 120, 120, drawObject('crown', 24, 20, 192)) + drawObject('sparkles', 0, 60, 52)),
  )
}
