import { createApp, defineAsyncComponent } from 'vue'
import App from './App.vue'
import { showPrompt } from './common/prompts/showPrompt'
import { host, type HostOptions } from './host'
import HomePages from './pages/tabBar/homePages.vue'
import homeRows from './pages/tabBar/pages'
import { HOME, tabs } from './tabs'
import { trackClick } from './trackClick'

const titleBar = () => import('./components/basics/lumo-navigation/lumo-navigation.vue')

const hostOptions = (): HostOptions => ({
  home: HOME,
  table: {
    rows: { [HOME]: homeRows.homePages },
    // Part of the first load, which would else wait for it.
    screens: { [HOME]: async () => ({ default: HomePages }) },
  },
  async loadTable() {
    // Every page but the home tab has a title bar: it arrives with them.
    const [{ table }] = await Promise.all([import('./table'), titleBar()])
    return table
  },
  tabs,
  defaultTitle: '禾岚栖町',
  titleBar: defineAsyncComponent(titleBar),
  lostScreen: defineAsyncComponent(() => import('./components/page/lost-screen/lost-screen.vue')),
  missingScreen: defineAsyncComponent(() => import('./components/page/coming-soon/coming-soon.vue')),
  onUnknownPage: () => void showPrompt.LUMOshowToast('页面不存在'),
  onError: (error) => console.error(error),
})

/** Starts the client; tests start it without the browser's history and on a page of their choice. */
export async function startApp(first?: string, options: Partial<HostOptions> = {}) {
  const opened = host.start({ ...hostOptions(), ...options }, first)
  const app = createApp(App).directive('track-click', trackClick)
  app.config.errorHandler = (error) => console.error(error)
  app.mount('#app')
  await opened
  const { launch } = await import('./launch')
  launch()
  return app
}
