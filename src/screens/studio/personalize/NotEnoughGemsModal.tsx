/*
 * Lays a veil and a gradient card over the blurred screen, with a close button, a title, the
 * number of missing gems and a picture. PersonalizeScreen decides through visible when it appears
 * and works out the number; nothing is kept here. The close button reports back through
 * closeModal, and the card goes once visible turns false.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { GlitterStarsAnimation } from '@/assets/animations/celebration/glitterStars'
import { PandaWithGem } from '@/components/art/studio/PandaWithGem'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { CrossSmall } from '@/components/icons/CrossSmall'
import { Modal } from '@/components/modals/Modal'
import { Text } from '@/components/Text'
import {
  accentDefault,
  bgDarkBlured,
  DeviceMetrics,
  FONT_MONTSERRAT,
  grdSplash,
  HIT_SLOP,
  transparent,
  white,
  white20,
} from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'

interface NotEnoughGemsModalProps {
  visible: boolean
  /**
   * Has to make visible false in the parent, since a press here changes nothing by itself.
   */
  closeModal: () => void
  /** How many are missing. */
  gemsCount: number
}

/** Tells how many gems a film still needs. */
export const NotEnoughGemsModal = memo(function NotEnoughGemsModal(props: NotEnoughGemsModalProps) {
  // The caller passes price minus gems even while the modal is hidden, so the number can be
  // negative. With a price of 50 and 80 gems it is -30, which Math.max turns into 0 for the text.
  const { visible, closeModal, gemsCount } = props
  const { t } = useTranslation()
  // One string serves as the label of the modal and as its heading, so that both say the same.
  const title = t('warningModalNotEnoughGemsTitle1')

  // The backdrop of Modal is transparent because the veil does the darkening, and it comes first
  // so that the card is drawn over it.
  return (
    <Modal isShown={visible} blur={8} backdropColor={transparent} label={title}>
      <View style={styles.veil} />
      <LinearGradient colors={grdSplash} locations={[0.1, 0.808]} style={styles.card}>
        <AnimationView source={GlitterStarsAnimation} style={StyleSheet.absoluteFill} />
        <CustomPressable
          aria-label={t('achievementCloseButtonLabel')}
          hitSlop={HIT_SLOP.middle}
          buttonStyle={styles.close}
          onPress={closeModal}
        >
          <CrossSmall stroke={white} />
        </CustomPressable>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text variant="semiBold16" style={styles.text}>
          {t('warningModalNotEnoughGemsDescription', { count: Math.max(0, gemsCount) })}
        </Text>
        <View style={styles.picture}>
          <PandaWithGem size={DeviceMetrics.screen.width / 1.8} />
        </View>
      </LinearGradient>
    </Modal>
  )
})

/**
 * On a screen 390 wide the card takes 340, which leaves 25 on both sides when it is centred, and
 * the picture gets 390 / 1.8, about 217.
 */
const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, backgroundColor: bgDarkBlured },
  card: {
    width: DeviceMetrics.screen.width - 50,
    alignItems: 'center',
    padding: 15,
    overflow: 'hidden',
    borderRadius: 20,
  },
  close: { alignSelf: 'flex-end', width: 28, height: 28, borderRadius: 14, backgroundColor: white20 },
  title: {
    marginTop: 4,
    fontFamily: FONT_MONTSERRAT.EXTRA_BOLD,
    fontSize: 24,
    lineHeight: 30,
    textAlign: 'center',
    color: white,
    textShadowColor: accentDefault,
    textShadowOffset: { width: 0, height: 2 },
    textShadowRadius: 6,
  },
  text: { marginTop: 10, marginHorizontal: 15, lineHeight: 21, textAlign: 'center', color: white },
  picture: { marginVertical: 15 },
})
