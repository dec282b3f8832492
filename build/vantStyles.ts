import type { Plugin } from 'vite'

/** Makes `import { Stepper } from 'vant'` import the widget's styles too. */
export const vantStyles = (): Plugin => ({
  name: 'vant-styles',
  transform: {
    filter: { id: { exclude: /node_modules/ }, code: /from ['"]vant['"]/ },
    handler(code) {
      const names = [...code.matchAll(/import \{([^}]+)\} from ['"]vant['"]/g)]
        .flatMap((found) => found[1]!.split(',').map((name) => name.trim().split(' ')[0]!))
        .filter((name) => name && name !== 'type')
      const folders = new Set(
        names.map((name) =>
          name
            .replace(/^(?:show|close).*?(Toast|Dialog|Notify|ImagePreview)$/, '$1')
            .replace(/(?<=.)[A-Z]/g, '-$&')
            .toLowerCase(),
        ),
      )
      return code + [...folders].map((folder) => `\nimport 'vant/es/${folder}/style/index.mjs'`).join('')
    },
  },
})
