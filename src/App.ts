import { createApp } from 'vue'
import App from './App.vue'
import { showPrompt } from './common/prompts/showPrompt'
import { startForegroundVisit } from './common/server/visit'
import { withoutFormerTag } from './common/storage/formerTag'
import LumoNavigation from './components/basics/lumo-navigation/lumo-navigation.vue'
import LostScreen from './components/page/lost-screen/lost-screen.vue'
import { firstScreenShown, host, watchFirstScreen, type HostOptions } from './host'
import { linkedRow } from './pages/goodsDetails/linkedRow'
import campaignRows from './pages/newdouble11/pages'
import HomePages from './pages/tabBar/homePages.vue'
import homeRows from './pages/tabBar/pages'
import { HOME, tabs } from './tabs'
import { trackClick } from './trackClick'

/** Advertisements link to it. Listed here, it opens without the page table, which weighs more than the page. */
const CAMPAIGN = 'pages/newdouble11/newdouble11'
const GOODS = 'pages/goodsDetails/goodsDetailsPages'

/** A link opens the goods page without the page table too. A tap needs the table's row, which has the preview. */
const linkedRows = () => (location.hash.startsWith(`#/${GOODS}?`) ? { [GOODS]: linkedRow } : undefined)

const hostOptions = (): HostOptions => ({
  home: HOME,
  table: {
    rows: { [HOME]: homeRows.homePages, [CAMPAIGN]: campaignRows.newdouble11, ...linkedRows() },
    screens: {
      // Part of the first load, which would else wait for it.
      [HOME]: async () => ({ default: HomePages }),
      [CAMPAIGN]: () => import('./pages/newdouble11/newdouble11.vue'),
      [GOODS]: () => import('./pages/goodsDetails/goodsDetailsPages.vue'),
    },
  },
  loadTable: async () => (await import('./table')).table,
  tabs,
  defaultTitle: '禾岚栖町',
  // Both are in the first load: they are needed when nothing more can be fetched.
  titleBar: LumoNavigation,
  lostScreen: LostScreen,
  cleanAddress: withoutFormerTag,
  onUnknownPage: () => void showPrompt.LUMOshowToast('页面不存在'),
  onError: (error) => console.error(error),
})

/** Starts the client; tests start it without the browser's history and on a page of their choice. */
export async function startApp(first?: string, options: Partial<HostOptions> = {}) {
  // The first page reports these facts as it opens.
  startForegroundVisit()
  const opened = host.start({ ...hostOptions(), ...options }, first)
  const app = createApp(App).directive('track-click', trackClick)
  app.config.errorHandler = (error) => console.error(error)
  const root = document.getElementById('app')!
  watchFirstScreen(root)
  app.mount(root)
  await opened
  return app
}

/** Runs the launch steps. The home tab needs none of them for its first screen; other pages may. */
export async function launchApp() {
  if (host.pages[0]?.route === HOME) await firstScreenShown()
  const { launch } = await import('./launch')
  launch()
}
