/*
 * Puts single posts on screens of their own, outside a pager. Each screen calls `usePage`, which
 * turns the current route, its focus and a local toggle into the props that the slide views
 * expect, and then passes on the parts its own view needs.
 */
import { type RouteProp, useIsFocused, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import type { PageParams } from '@/bridge/routeRecords'
import type { RootParams } from '@/bridge/routes'
import { CaptionViewMode } from '@/components/postSheets/CaptionViewMode'
import { AudioNoteView, MeasurementView } from '@/screens/postEditors'
import { useCustomSelector } from '@/store'
import { JournalView } from './slides/JournalView'

/** A page of the viewers that is a screen of its own, with what the route says of the post. */
function usePage() {
  const { params } = useRoute<RouteProp<RootParams, 'AudioViewInfo' | 'JournalView' | 'MeasurementView'>>()
  // The name and birthday come from the store, not from the route, so a change to them shows in an
  // open page.
  const name = useCustomSelector((state) => state.baby_name)
  const birthday = useCustomSelector((state) => state.birthday)
  const [isOnlyContentMode, setIsOnlyContentMode] = useState(false)
  return {
    page: {
      route: { params: (params ?? {}) as PageParams },
      isFocused: useIsFocused(),
      // Toggling from the latest state lets two quick taps cancel out, even before a render.
      tap: () => setIsOnlyContentMode((isOnly) => !isOnly),
    },
    isOnlyContentMode,
    subjectData: { name, birthday },
  }
}

export function AudioViewInfo() {
  const { page, ...shown } = usePage()
  const { caption, albumTitle, albumImage } = page.route.params
  return (
    <AudioNoteView {...page} {...shown}>
      <CaptionViewMode caption={caption} albumTitle={albumTitle} albumImage={albumImage} />
    </AudioNoteView>
  )
}

export function JournalViewScreen() {
  const { page, isOnlyContentMode } = usePage()
  return <JournalView {...page} isOnlyContentMode={isOnlyContentMode} />
}

export function MeasurementViewScreen() {
  const { page, subjectData } = usePage()
  // Without params the view still gets a date of '' and an index of 0.
  const { date, index = 0, ...measured } = page.route.params
  // Custom sharing has no role on this page: -1 is no position in a list, and its handler does
  // nothing.
  return (
    <MeasurementView
      {...page}
      route={{ params: { ...measured, date: date ?? '', index } }}
      subjectData={subjectData}
      indexOfCustomShare={-1}
      onCustomShare={() => {}}
    />
  )
}
