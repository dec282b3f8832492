// The packages that generate icons and pictures. They unpack to 200 MB and are seldom needed, so they are not
// dependencies: they are installed on first use, in the folder that ART_PACKAGES names or else in the temporary one.
import { execSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { createRequire } from 'node:module'
import { tmpdir } from 'node:os'
import { resolve } from 'node:path'

const versions = {
  '@fontsource/noto-sans-sc': '5.3.1',
  '@iconify-json/circle-flags': '1.2.14',
  '@iconify-json/fluent-emoji': '1.2.7',
  '@iconify-json/ph': '1.2.2',
  '@iconify-json/ri': '1.2.10',
  'opentype.js': '1.3.4',
  sharp: '0.35.6',
  svgpath: '2.7.0',
}

const folder = resolve(process.env.ART_PACKAGES ?? resolve(tmpdir(), 'shop-art-packages'))

if (Object.keys(versions).some((name) => !existsSync(resolve(folder, 'node_modules', name)))) {
  const packages = Object.entries(versions).map(([name, version]) => `${name}@${version}`)
  execSync(`npm install --prefix "${folder}" ${packages.join(' ')}`, { stdio: 'inherit' })
}

export const requireArt = createRequire(resolve(folder, 'package.json'))
