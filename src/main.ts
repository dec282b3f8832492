import './look/tokens.css'
import './look/base.css'
import { startApp } from './App'

void startApp()
