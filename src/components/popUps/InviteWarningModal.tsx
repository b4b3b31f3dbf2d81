/*
 * Looks in the pop-up queue for an invitation warning and shows it as a dialog with a picture, if
 * there is one. It reads the queue itself and does not look at `paused`. Confirming and closing do
 * the same thing.
 */
import { CommonActions, useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { dequeuePopUp } from '@/bridge/popUpQueue'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import { QueueVariant, useCustomSelector } from '@/store'
import { ConfirmModal } from '../modals/ConfirmModal'
import { DeviceMetrics } from '../tokens'

/** Tells who is still setting up the account that an invitation waits. Shown even while the queue is paused. */
export function InviteWarningModal() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const item = useCustomSelector(({ popUpQueue }) =>
    popUpQueue.queue.find(({ variant }) => variant === QueueVariant.INVITE_WARING_MODAL),
  )
  // Stands below the hooks, which have to run in the same order on every render.
  if (!item) return null

  // Takes the item out of the queue, which makes the dialog vanish, and overwrites the route's
  // `inviteToken`.
  const close = () => {
    dequeuePopUp(item.index)
    navigation.dispatch(CommonActions.setParams({ inviteToken: '' }))
  }
  const { title, description, additionalData } = item.info ?? {}

  return (
    <ConfirmModal
      stateModal
      closeModal={close}
      title={title}
      description={description}
      icon={
        additionalData?.uri && (
          <Image source={additionalData.uri} contentFit="contain" style={styles.picture} accessibilityLabel="" />
        )
      }
      buttonTitle={t('ftueInvitePopupButtonTitle')}
      onConfirmPress={close}
    />
  )
}

/**
 * Worked out once, when the module loads: a window 400 wide gives a square of 136.
 */
const side = DeviceMetrics.window.width * 0.34
const styles = StyleSheet.create({ picture: { width: side, height: side, borderRadius: 15 } })
