import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { inviteesOn, useCustomSelector, WorkflowRunner } from '@/store'
import { NotLoaded } from '../widgets/NotLoaded'
import { Preloader } from '../widgets/Preloader'

/**
 * Everybody else who was invited to the Timeline on screen, loaded anew each time somebody comes to it. Until that is
 * known, `placeholder` stands where the people will be: nobody there would be another answer.
 */
export function useInvitees(timelineId: string) {
  const lists = useCustomSelector(inviteesOn(timelineId))
  const userId = useCustomSelector((state) => state.userId)
  const [hasFailed, setHasFailed] = useState(false)

  const load = useCallback(async () => {
    setHasFailed(!(await WorkflowRunner.run(['media', 'getAllInvitees'], { timelineId })))
  }, [timelineId])
  const reload = useCallback(() => {
    setHasFailed(false)
    return load()
  }, [load])
  useFocusEffect(useCallback(() => void reload(), [reload]))

  const placeholder = !lists && (
    <View style={styles.placeholder}>
      {hasFailed ? <NotLoaded onReload={reload} onOnlineAgain={load} /> : <Preloader showPreloader isConfined />}
    </View>
  )
  return {
    acceptedInvitees: lists?.acceptedInvitees.filter(({ account }) => account.user.id !== userId) ?? [],
    pendingInvitees: lists?.pendingInvitees ?? [],
    placeholder,
    reload,
  }
}

const styles = StyleSheet.create({
  placeholder: { alignItems: 'center', justifyContent: 'center', gap: 12, minHeight: 120, padding: 20 },
})
