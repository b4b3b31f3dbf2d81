/*
 * Draws the activity button and holds the two decisions that go with it: whether there is
 * something unseen, and where a press leads. The button takes both from its parent as props, so
 * `hasUnseenActivity` can serve as a store selector and `openActivity` as the press handler.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { StyleSheet } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { showToast } from '@/bridge/toasts'
import { t, useTranslation } from '@/localization/translate'
import { type RootState, store } from '@/store'
import { CustomPressable } from '../buttons/CustomPressable'
import { ActivityIcon } from '../icons/ActivityIcon'
import { bgDefault, HIT_SLOP } from '../tokens'
import { Badge } from './Badge'

interface InviteButtonProps {
  isDotVisible: boolean
  style?: StyleProp<ViewStyle>
  onPress: () => void
}

/** The bell that leads to what the family did. */
export function InviteButton({ isDotVisible, style, onPress }: InviteButtonProps) {
  // Hides the imported `t` within the component. `openActivity` runs outside of rendering, where
  // no hook may be called, and uses the imported one.
  const { t } = useTranslation()
  return (
    <CustomPressable
      testID="activityButton"
      aria-label={t('Activity')}
      hitSlop={HIT_SLOP.small}
      buttonStyle={[styles.button, style]}
      onPress={onPress}
    >
      <ActivityIcon />
      {isDotVisible && <Badge containerStyle={styles.dot} />}
    </CustomPressable>
  )
}

/** Whether something has happened on the Timeline on screen that the user has not seen. */
export function hasUnseenActivity(state: RootState) {
  const { groupsOfSubjectsId, accountSubjectsId, accountSubjects, followingAccountSubjects } = state
  // A group on screen never counts as having unseen activity, whatever its members have.
  if (groupsOfSubjectsId) return false
  const isCurrent = ({ uid }: { uid: string }) => uid === accountSubjectsId
  const subject = accountSubjects.find(isCurrent) ?? followingAccountSubjects.find(isCurrent)
  // A subject found in neither list, or one without a count, is taken as 0 and gives false.
  return (subject?.unseenQuantity ?? 0) > 0
}

export function openActivity() {
  // A group gets a toast for 3 seconds instead of the screen.
  if (!store.getState().groupsOfSubjectsId) return rootNavigate('ActivityTimeline')
  showToast('extraToast', { text: t('toasterTextGroupActivity') }, { id: 'groupActivity', duration: 3000 })
}

const styles = StyleSheet.create({
  button: { width: 40, height: 40, borderRadius: 20, backgroundColor: bgDefault },
  dot: { position: 'absolute', top: 5, end: 5, width: 12, height: 12 },
})
