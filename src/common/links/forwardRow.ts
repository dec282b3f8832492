/** The table row of an old address that leads on to the page `to`, with its query. */
export const forwardRow = (to: string, rename?: Record<string, string>) => ({
  screen: 'pages/share/linkForward',
  props: { to, rename },
})
