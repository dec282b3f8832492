import type { Plugin } from 'postcss'

/** Sizes are written in rpx: 750 of them are the client's width. */
export const rpx = (): Plugin => ({
  postcssPlugin: 'rpx',
  Declaration(declaration) {
    if (!declaration.value.includes('rpx')) return
    declaration.value = declaration.value.replace(/(-?[\d.]+)rpx\b/g, 'calc($1 * var(--rpx))')
  },
})

/** Vant's styles arrive with the page that uses a widget, after ours: without a lower layer they would win. */
export const layerVant = (): Plugin => ({
  postcssPlugin: 'layer-vant',
  Once(root, { AtRule }) {
    if (!/node_modules[/\\]vant[/\\]/.test(root.source?.input.file ?? '')) return
    const nodes = root.nodes.slice()
    root.removeAll()
    root.append(new AtRule({ name: 'layer', params: 'vant', nodes }))
  },
})
