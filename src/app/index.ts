import { registerRootComponent } from 'expo'
import { I18nManager } from 'react-native'
import { initializeLocalization } from '@/localization/initializeLocalization'
import { crashReporter } from '@/platform/crashReporter'
import { becomeOnlyInstance } from '@/platform/onlyInstance'
import { openPhoneFrame } from '@/platform/phoneFrame'
import { listenForSpaceBar } from '@/platform/spaceBar'
import { splashScreen } from '@/platform/splashScreen'
import { persist } from '@/store'
import { App } from './App'

if (!openPhoneFrame()) {
  splashScreen.keep().catch((error) => crashReporter.message(`splashscreenError: ${JSON.stringify(error)}`, 'error'))
  I18nManager.allowRTL(false) // the screens are drawn for one direction
  crashReporter.start()
  becomeOnlyInstance(() => persist.flush()).then(persist.start)
  listenForSpaceBar()
  initializeLocalization()
  registerRootComponent(App)
}
