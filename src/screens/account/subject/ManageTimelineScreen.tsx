import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import type { RootParams } from '@/bridge/routes'
import { subjectOn, useCustomSelector } from '@/store'
import { SubjectProfile } from './SubjectProfile'

/** The profile of one child or pet, whoever a notification shows meanwhile. It closes with what it is about. */
export function ManageTimelineScreen() {
  const { timelineId, prevScreen } = useRoute<RouteProp<RootParams, 'ManageTimeline'>>().params
  const navigation = useNavigation()
  const subject = useCustomSelector(subjectOn(timelineId))
  /** The screen leaves as it was. */
  const [shown, setShown] = useState(subject)
  const isThere = !!subject
  if (subject && subject !== shown) setShown(subject)

  useFocusEffect(
    useCallback(() => {
      if (!isThere && navigation.canGoBack()) navigation.goBack()
    }, [isThere, navigation]),
  )

  return shown && <SubjectProfile subject={shown} isFromAccount={prevScreen === 'Account'} />
}
