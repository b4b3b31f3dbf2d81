/*
 * Puts navigation, observers and toasts under one safe-area and one localization provider. The
 * observers are siblings of `Navigation`, so a change of screen does not unmount them.
 * `./workflows` is imported for its side effects alone, which happen before the first render.
 */
import { StatusBar } from 'expo-status-bar'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import './workflows'
import { LocalizationProvider } from '@/localization/LocalizationProvider'
import { Navigation } from './navigation/Navigation'
import { ActivityObserver } from './observers/ActivityObserver'
import { AlbumsUploadingObserver } from './observers/AlbumsUploadingObserver'
import { ContentPermissionsObserver } from './observers/ContentPermissionsObserver'
import { EventEmitterObserver } from './observers/EventEmitterObserver'
import { ServiceObserver } from './observers/ServiceObserver'
import { ShownTimelinesObserver } from './observers/ShownTimelinesObserver'
import { StudioObserver } from './observers/StudioObserver'
import { ToastHost } from './toasts/ToastHost'

/** Everything beneath the splash. It stays mounted for as long as the app runs, whoever signs in or out. */
export function Main() {
  // The initial metrics give the insets for the first frame; without them the provider holds its
  // children back until it has measured. `ToastHost` comes after `Navigation`, as later siblings
  // are drawn on top.
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <LocalizationProvider>
        <ContentPermissionsObserver />
        <ShownTimelinesObserver />
        <ActivityObserver />
        <StudioObserver />
        <AlbumsUploadingObserver />
        <Navigation />
        <EventEmitterObserver />
        <ServiceObserver />
        <ToastHost />
        <StatusBar style="dark" animated />
      </LocalizationProvider>
    </SafeAreaProvider>
  )
}
