import './polyfills'
// It sets variables on the root element: arriving with a later page, it would restyle every element.
import 'vant/es/style/base.css'
import './look/tokens.css'
import './look/base.css'
import { launchApp, startApp } from './App'
import { measureClientWidth } from './common/values/pictureSize'
import { reloadIfOutdated } from './host'
import { followTextSize } from './look/textSize'

followTextSize()
measureClientWidth()
// Fired for every code file that can't be fetched, also those of pop-ups.
window.addEventListener('vite:preloadError', reloadIfOutdated)
void startApp().then(launchApp)
