/*
 * Fills a modal with a gradient, an animation, two texts and a button that leads to the store. The
 * parent alone decides through `stateModal` whether it is shown; no handler for closing is passed,
 * and the button does not hide it either.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { UpdateAppAnimation } from '@/assets/animations/updateApp'
import { useTranslation } from '@/localization/translate'
import { updateFromStore } from '@/platform/app/appStore'
import { AnimationView } from '@/platform/views/AnimationView'
import { SolidButton } from '../buttons/SolidButton'
import { Modal } from '../modals/Modal'
import { Text } from '../Text'
import { btnDefault, DeviceMetrics, grdSplash, transparent, white } from '../tokens'

/** Covers the app, with no way around it, once the service no longer understands this version. */
export function UpdateAppModal({ stateModal }: { stateModal: boolean }) {
  const { t } = useTranslation()
  // The backdrop is transparent because the gradient paints the whole area itself. It has to come
  // first, as later siblings are drawn over it. Its colours change between 40% and 70% of the
  // height and are plain above and below that.
  return (
    <Modal isShown={stateModal} backdropColor={transparent} label={t('updateAppModalTitle')}>
      <LinearGradient colors={grdSplash} locations={[0.4, 0.7]} style={StyleSheet.absoluteFill} />
      <View style={styles.notice}>
        <AnimationView source={UpdateAppAnimation} style={styles.animation} />
        <Text variant="bold20" style={styles.title}>
          {t('updateAppModalTitle')}
        </Text>
        <Text variant="medium15" style={styles.description}>
          {t('updateAppModalDescription')}
        </Text>
      </View>
      <View style={styles.button}>
        <SolidButton
          title={t('update')}
          width={DeviceMetrics.window.width - 30}
          height={55}
          color={btnDefault}
          func={updateFromStore}
        />
      </View>
    </Modal>
  )
}

/**
 * The button is taken out of the flow and sits 5% above the bottom, so longer texts do not push it
 * down. Its width is the window's less 30: 360 in a window of 390.
 */
const styles = StyleSheet.create({
  notice: { alignItems: 'center', paddingHorizontal: 30 },
  animation: { width: 250, height: 250 },
  title: { marginTop: 20, color: white, textAlign: 'center' },
  description: {
    marginTop: 12,
    lineHeight: 21,
    color: white,
    textAlign: 'center',
  },
  button: { position: 'absolute', bottom: '5%' },
})
