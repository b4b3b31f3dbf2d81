import { useEffect } from 'react'
import { type ScreenName, Screens } from '@/analytics/names'
import { editorEvents } from '@/platform/media/editorEvents'
import { WorkflowRunner } from '@/store'

const screens: readonly string[] = Object.values(Screens)

/** Counts the screens of the native editor as screens of the app. */
export function EventEmitterObserver() {
  useEffect(
    () =>
      editorEvents.listen((names) => {
        for (const name of names) {
          if (screens.includes(name)) WorkflowRunner.run(['analytics', 'logScreenView'], { screen: name as ScreenName })
        }
      }),
    [],
  )
  return null
}
