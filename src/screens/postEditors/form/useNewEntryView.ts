import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import type { ScreenName } from '@/analytics/names'
import { WorkflowRunner } from '@/store'

/** Counts an editor each time somebody comes to it to make something new. */
export const useNewEntryView = (screen: ScreenName, isNew: boolean) =>
  useFocusEffect(
    useCallback(() => {
      if (isNew) WorkflowRunner.run(['analytics', 'logScreenView'], { screen })
    }, [screen, isNew]),
  )
