/** The two alpha digits of a hex colour, for 0 to 100 %. */
export const getHexOpacity = (percent: number) =>
  Math.round((percent / 100) * 255)
    .toString(16)
    .padStart(2, '0')
