import './polyfills'
import './look/tokens.css'
import './look/base.css'
import { startApp } from './App'
import { followTextSize } from './look/textSize'

followTextSize()
void startApp()
