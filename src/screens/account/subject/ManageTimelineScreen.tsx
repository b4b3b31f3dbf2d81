import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import type { RootParams } from '@/bridge/routes'
import { type AccountSubject, type RootState, useCustomSelector } from '@/store'
import { SubjectProfile } from './SubjectProfile'

const current = ({ accountSubjects, followingAccountSubjects, accountSubjectsId }: RootState) =>
  accountSubjects.find(({ uid }) => uid === accountSubjectsId) ??
  followingAccountSubjects.find(({ uid }) => uid === accountSubjectsId)

const isListed =
  (uid?: string) =>
  ({ accountSubjects, followingAccountSubjects }: RootState) =>
    [...accountSubjects, ...followingAccountSubjects].some((subject) => subject.uid === uid)

/**
 * The profile of the current child or pet. A notification can make another one current meanwhile: then it begins anew,
 * and nothing that was typed for one is saved for the other. It closes with what it is about.
 */
export function ManageTimelineScreen() {
  const { prevScreen } = useRoute<RouteProp<RootParams, 'ManageTimeline'>>().params ?? {}
  const navigation = useNavigation()
  const subject = useCustomSelector(current)
  const [shown, setShown] = useState<AccountSubject | undefined>(subject)
  const isThere = useCustomSelector(isListed(shown?.uid))

  if (subject && isThere && subject !== shown) setShown(subject)

  useFocusEffect(
    useCallback(() => {
      if (!isThere && navigation.canGoBack()) navigation.goBack()
    }, [isThere, navigation]),
  )

  return shown && <SubjectProfile key={shown.uid} subject={shown} isFromAccount={prevScreen === 'Account'} />
}
