/*
 * Celebrates a newborn child or an arrived pet with a gradient, an animation, two texts and one
 * button that calls openDatePicker. isPet selects both the title and the animation. No open or
 * closed state is kept here: the Modal is shown for as long as the parent renders this component,
 * so the parent has to stop rendering it to make it go away.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { Easing, FadeIn, ZoomIn } from 'react-native-reanimated'
import { BabyBornAnimation, PetArrivedAnimation } from '@/assets/animations/newcomers'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Modal } from '@/components/modals/Modal'
import { Text } from '@/components/Text'
import { DeviceMetrics, grdSplash, transparent, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'

interface CongratulationProps {
  babyName: string
  isPet: boolean
  openDatePicker: () => void
}

/** Somebody who was expected is there. Its button is the only way on. */
export function CongratulationBabyPetBornModal({ babyName, isPet, openDatePicker }: CongratulationProps) {
  const { t } = useTranslation()
  // The initialiser runs once per mount, so later renders reuse the same animation object. With
  // the exponential curve most of the opacity arrives near the end of the 1000 ms.
  const [entering] = useState(() => FadeIn.duration(1000).easing(Easing.in(Easing.exp)))
  // The button springs in 700 ms after the fade of the whole screen has ended.
  const [enteringLate] = useState(() => ZoomIn.delay(1700).springify())
  const title = t(isPet ? 'birthdayPostTitlePetWasBorn' : 'birthdayPostTitleHumanWasBorn', { babyName })

  return (
    <Modal isShown backdropColor={transparent} label={title}>
      <Animated.View entering={entering} style={styles.screen}>
        <LinearGradient colors={grdSplash} style={StyleSheet.absoluteFill} />
        <AnimationView source={isPet ? PetArrivedAnimation : BabyBornAnimation} style={styles.animation} />
        <View style={styles.content}>
          <Text role="heading" variant="bold24" style={styles.title}>
            {title}
          </Text>
          <Text variant="semiBold20" style={styles.subtitle}>
            {/* Blanks beside the line break would push the words aside. */}
            {t('congratulationBabyPetBornModalText').replace(/ ?\n ?/, '\n')}
          </Text>
          <Animated.View entering={enteringLate}>
            <SolidButton
              title={t('congratulationBabyPetBornModalButton')}
              testID="selectBirthDate"
              func={openDatePicker}
            />
          </Animated.View>
        </View>
      </Animated.View>
    </Modal>
  )
}

/**
 * Read once when the module loads, so the styles below do not follow a later change of the window
 * size.
 */
const { width, height } = DeviceMetrics.window

/**
 * For a window of 400 by 800 the animation is a square of 480, hanging over by 40 at each side,
 * and the texts start at the lesser of 160 and 80.
 */
const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, alignItems: 'center' },
  animation: { position: 'absolute', bottom: 0, width: width * 1.2, height: width * 1.2, pointerEvents: 'none' },
  /** Where the screen is low, the texts move up, so that the baby can be seen. */
  content: { alignItems: 'center', marginTop: Math.min(width * 0.4, height * 0.1), paddingHorizontal: 20 },
  title: { fontSize: 32, lineHeight: 40, color: white, textAlign: 'center' },
  subtitle: { marginTop: 12, marginBottom: 28, fontSize: 24, lineHeight: 32, color: white, textAlign: 'center' },
})
