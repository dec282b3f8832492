// Parts of campaign headers.
import { drawObject } from './draw.mjs'

/** A light with rays, on the page's own colour. The rays fade before they reach the picture's edges. */
export function sunburst(width, height, [x, y], colour, light) {
  // Each ray is a triangle from the centre, 124 wide at its far end. Eighteen of them, 20 degrees
  // apart, close the circle.
  const ray = (_, index) => `<path transform="rotate(${index * 20})" d="M0 0l700-62v124z"/>`
  // User space units centre the gradient on the origin of the light instead of on each shape's own
  // box, so the rays fade evenly from one point. They are 700 long but already transparent at 440.
  const fading = (id, fill, opacity, radius) =>
    `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${radius}"><stop stop-color="${fill}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${fill}" stop-opacity="0"/></radialGradient>`
  const lights =
    fading('halo', light, 1, 380) + fading('rays', '#FFF6DC', 0.36, 440) + fading('core', '#FFF6DC', 0.8, 200)
  const shapes = `<circle r="380" fill="url(#halo)"/><g fill="url(#rays)">${Array.from({ length: 18 }, ray).join('')}</g><circle r="200" fill="url(#core)"/>`
  const edges = `<linearGradient id="edges" x2="0" y2="1"><stop stop-color="${colour}"/><stop offset=".2" stop-color="${colour}" stop-opacity="0"/><stop offset=".78" stop-color="${colour}" stop-opacity="0"/><stop offset="1" stop-color="${colour}"/></linearGradient>`
  const area = (fill) => `<rect width="${width}" height="${height}" fill="${fill}"/>`
  // The edges go on top of the light and blend it into the page colour at the top and bottom, not
  // at the sides.
  return `${lights}${edges}${area(colour)}<g transform="translate(${x} ${y})">${shapes}</g>${area('url(#edges)')}`
}

/**
 * Each piece is drawn around its own origin, so it turns about its middle.
 */
export const confetti = (pieces) =>
  pieces
    .map(
      ([x, y, angle, fill]) =>
        `<rect transform="translate(${x} ${y}) rotate(${angle})" x="-9" y="-4" width="18" height="8" rx="3" fill="${fill}"/>`,
    )
    .join('')

/**
 * Here x, y is the middle of the object, where drawObject takes the top left corner.
 */
export const tilted = (name, x, y, size, angle) =>
  `<g transform="translate(${x} ${y}) rotate(${angle})">${drawObject(name, -size / 2, -size / 2, size)}</g>`
