import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import type { ScreenName } from '@/analytics/names'
import { WorkflowRunner } from '@/store'

/** Counts a screen each time somebody comes to it. */
export function useScreenView(screen: ScreenName) {
  useFocusEffect(
    useCallback(() => {
      WorkflowRunner.run(['analytics', 'logScreenView'], { screen })
    }, [screen]),
  )
}
