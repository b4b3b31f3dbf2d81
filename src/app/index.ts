/*
 * Starts the app, unless `openPhoneFrame` returns true: then none of the steps below run, and no
 * root component is registered.
 */
import { registerRootComponent } from 'expo'
import { I18nManager } from 'react-native'
import { finishWork } from '@/api/session/workToFinish'
import { initializeLocalization } from '@/localization/initializeLocalization'
import { becomeOnlyInstance } from '@/platform/app/onlyInstance'
import { openPhoneFrame } from '@/platform/app/phoneFrame'
import { splashScreen } from '@/platform/app/splashScreen'
import { correctInputHabits } from '@/platform/input/inputHabits'
import { crashReporter } from '@/platform/services/crashReporter'
import { persist } from '@/store'
import { App } from './App'

if (!openPhoneFrame()) {
  splashScreen.keep().catch((error) => crashReporter.message(`splashscreenError: ${JSON.stringify(error)}`, 'error'))
  I18nManager.allowRTL(false) // the screens are drawn for one direction
  crashReporter.start()
  // Registering `App` below doesn't wait for this. Persisting starts once the promise of
  // `becomeOnlyInstance` resolves, and the callback flushes only after `finishWork` has succeeded.
  becomeOnlyInstance(() => finishWork().then(persist.flush)).then(persist.start)
  correctInputHabits()
  initializeLocalization()
  registerRootComponent(App)
}
