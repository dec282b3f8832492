import { availableParallelism } from 'node:os'
import { playwright } from '@vitest/browser-playwright'
import { loadEnv } from 'vite'
import { defineConfig } from 'vitest/config'
import { findChromium } from './scripts/chromium.mjs'
import viteConfig from './vite.config.ts'

// The shop keeps China's time wherever the phone is, so the tests run elsewhere: in New York, or in TZ.
process.env.TZ ||= 'America/New_York'

const size = { width: 390, height: 844 }
const cores = availableParallelism()

export default defineConfig((env) => ({
  ...viteConfig({ ...env, mode: 'stand-in' }),
  test: {
    env: loadEnv('stand-in', process.cwd(), 'SHOP_'),
    projects: [
      {
        extends: true,
        test: {
          name: 'rules',
          include: ['src/**/*.test.ts', 'gateway/**/*.test.ts', 'build/**/*.test.ts'],
          environment: 'happy-dom',
          // A fresh context for each file instead of a fresh process, which takes four times as long.
          pool: 'vmThreads',
          setupFiles: 'tests/setup.ts',
          testTimeout: 60_000,
          expect: { poll: { timeout: 10_000 } },
          server: { deps: { inline: [/vant/] } },
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          // One kind after the other: what opens a browser wants the machine for itself.
          sequence: { groupOrder: 1 },
          include: ['tests/journeys/*.test.ts'],
          // The pages that one file opens at a time.
          maxConcurrency: Math.max(3, cores),
          globalSetup: 'tests/journeys/server.ts',
          testTimeout: 60_000,
          expect: { poll: { timeout: 10_000 } },
        },
      },
      {
        extends: true,
        // Vant's fields share one id in production, where labels would find the wrong one.
        define: { 'process.env.NODE_ENV': '"development"' },
        test: {
          name: 'screens',
          sequence: { groupOrder: 2 },
          maxWorkers: Math.max(4, cores),
          include: ['src/**/*.screen.ts', 'tests/**/*.screen.ts'],
          setupFiles: 'tests/setup.ts',
          testTimeout: 60_000,
          expect: { poll: { timeout: 10_000 } },
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            instances: [{ browser: 'chromium' }],
            viewport: size,
            provider: playwright({
              launchOptions: { executablePath: findChromium() },
              contextOptions: {
                viewport: size,
                deviceScaleFactor: 2,
                hasTouch: true,
                locale: 'zh-CN',
                timezoneId: process.env.TZ,
              },
            }),
          },
        },
      },
    ],
  },
}))
