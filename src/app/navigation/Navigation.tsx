import { DefaultTheme, NavigationContainer } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { navigationRef } from '@/bridge/navigation'
import { Overlays } from '@/components/modals/Overlay'
import { GlobalPopUp } from '@/components/popUps/GlobalPopUp'
import { UpdateAppModal } from '@/components/popUps/UpdateAppModal'
import { WhoseStaysModal } from '@/components/popUps/WhoseStaysModal'
import { ThemeColors } from '@/components/tokens'
import { splashScreen } from '@/platform/app/splashScreen'
import { useAppState } from '@/platform/app/useAppState'
import { hardwareBack } from '@/platform/input/hardwareBack'
import { SheetHost } from '@/platform/sheets/SheetHost'
import { ShareToAppObserver, TimelineUploadObserver } from '@/screens/addingContent'
import { AcceptInviteBottomSheet, AppsFlyerInitObserver } from '@/screens/invitations'
import { MediaEditor } from '@/screens/mediaEditor/MediaEditor'
import { isNamePending } from '@/screens/onboarding/session/enter'
import { isInFirstRun, onlyFollows, store, useCustomSelector } from '@/store'
import { firstSubjectParams, showFirstSubject } from '@/workflows/account/firstSubject'
import { DevelopmentPage } from '../DevelopmentPage'
import { NotificationObserver } from '../observers/NotificationObserver'
import { SurpriseVideoObserver } from '../observers/SurpriseVideoObserver'
import { RootNavigator } from './RootNavigator'

const theme = { ...DefaultTheme, ...ThemeColors.MainTheme }

/** The one navigation container, with the sheets and observers that have to live inside it. */
export function Navigation() {
  const isOutdated = useCustomSelector((state) => state.apiVersion === null)
  const [initialState] = useState(interruptedScreen)
  const appState = useAppState()
  useEffect(() => hardwareBack.listen(goBackThroughScreens), [])
  useEffect(() => navigationRef.addListener('state', () => navigationRef.canGoBack() && hardwareBack.expect()), [])

  // Whoever is asked for a first child may have one by now: made or accepted on another phone, or just before a restart.
  useEffect(() => {
    if (appState.state === 'active' && firstSubjectParams(store.getState()) !== false) showFirstSubject()
  }, [appState])

  return (
    <NavigationContainer
      ref={navigationRef}
      theme={theme}
      initialState={initialState}
      documentTitle={{ enabled: false }}
      onReady={() => splashScreen.hide()}
    >
      <GestureHandlerRootView style={styles.root}>
        <SheetHost>
          <ShareToAppObserver />
          <RootNavigator />
          <AcceptInviteBottomSheet />
          <Overlays underSheets />
          <UpdateAppModal stateModal={isOutdated} />
          <GlobalPopUp />
          <WhoseStaysModal />
          <DevelopmentPage />
          <MediaEditor />
        </SheetHost>
        <Overlays />
      </GestureHandlerRootView>
      <AppsFlyerInitObserver />
      <NotificationObserver />
      <TimelineUploadObserver />
      <SurpriseVideoObserver />
    </NavigationContainer>
  )
}

/**
 * The back button goes back, except for new parents who are still in the first run. This listens from the start, and
 * from outside the container: later than the container's own listener, but before any sheet or dialog, which are asked
 * first.
 */
function goBackThroughScreens() {
  const state = store.getState()
  if (state.authorized && isInFirstRun(state) && !onlyFollows(state) && !state.isWithoutTimeline) return true
  if (!navigationRef.canGoBack()) return false
  navigationRef.goBack()
  return true
}

/** Who was giving their name or making the first child or pet goes straight on with it. Others start as usual. */
function interruptedScreen() {
  const state = store.getState()
  if (isNamePending(state)) return { routes: [{ name: 'SignUpEmail', params: { appleOrGoogleSignUp: true } }] }
  const params = firstSubjectParams(state)
  return params === false ? undefined : { routes: [{ name: 'AddBabyPet', params }] }
}

const styles = StyleSheet.create({ root: { flex: 1 } })
