import './polyfills'
// It sets variables on the root element: arriving with a later page, it would restyle every element.
import 'vant/es/style/base.css'
import './look/tokens.css'
import './look/base.css'
import { startApp } from './App'
import { reloadIfOutdated } from './host'
import { followTextSize } from './look/textSize'

followTextSize()
// Fired for every code file that can't be fetched, also those of pop-ups.
window.addEventListener('vite:preloadError', reloadIfOutdated)
void startApp()
