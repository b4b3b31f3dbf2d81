/*
 * Covers the screen with a greeting that has two ways out: closing the Modal, or the end of the
 * gems where they are shown. Both call goOn, which records STEP_7. The Modal itself is constantly
 * shown; FirstRun decides whether it is there, and STEP_7 is not among the steps that it greets.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CongratulationPandaAnimation } from '@/assets/animations/congratulationPanda'
import { Modal } from '@/components/modals/Modal'
import { Text } from '@/components/Text'
import { bgDefault, DeviceMetrics, foldersDefault, grdSplash, white } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { ftueSteps, useCustomSelector } from '@/store'
import { trackingFTUE } from '@/workflows/account/firstRun'
import { GemsCelebration } from './GemsCelebration'

/** Greets new parents with the picture of their first child. A tap anywhere leads on. */
export function FtueCongratulationModal() {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const babyName = useCustomSelector((state) => state.baby_name) ?? ''
  const picture = useCustomSelector((state) => state.avatar.file_path)
  // FirstRun also greets at STEP_1 and STEP_3. No gems are shown then, so nothing leads on by
  // itself and the greeting waits to be closed.
  const isNew = useCustomSelector(
    ({ ftueStatus }) => ftueStatus?.step === ftueSteps.STEP_4 || ftueStatus?.step === ftueSteps.STEP_5,
  )
  const title = t('congratulationModalText1', { babyName })

  return (
    <Modal isShown closesByTapOutside backdropColor={bgDefault} label={title} onClose={goOn}>
      <View testID="congratulation" style={styles.screen}>
        <LinearGradient colors={grdSplash} locations={[0.39, 0.85]} style={StyleSheet.absoluteFill} />
        <View style={styles.scene}>
          <AnimationView source={CongratulationPandaAnimation} style={styles.panda} />
          <Avatar
            user={{ nickname: babyName, file_path: picture }}
            size={diameter}
            oneBackgroundColor={foldersDefault}
            customStyles={styles.avatar}
          />
        </View>
        <Text variant="bold18" role="heading" style={styles.title}>
          {title}
        </Text>
        <Text variant="bold14" style={[styles.note, { bottom: 90 + bottom }]}>
          {t('aboutAgeInfo2')}
        </Text>
        {isNew && <GemsCelebration onEnd={goOn} />}
      </View>
    </Modal>
  )
}

/**
 * It needs nothing from a render, so one function serves both onClose and onEnd. The promise is
 * dropped: neither caller waits for the step to be recorded.
 */
const goOn = () =>
  void trackingFTUE(ftueSteps.STEP_7, { screenStatus: 'plusButtonTooltip', params: {}, ftueIsCompleted: false })

/**
 * Read once when the module loads, so the sizes below do not follow a window that changes later.
 */
const { height, width } = DeviceMetrics.window
const scene = { width: height / 3.2, height: height / 3.1 }
/**
 * The avatar's size and place derive from the scene, so it keeps its spot on the panda at any
 * height. A window 800 high gives a scene of 250 by about 258, a diameter of about 69, and an
 * avatar 107 from the right and about 34 from the bottom.
 */
const diameter = scene.height * 0.267

/**
 * With pointerEvents off, the content does not catch taps itself, which lets them reach the Modal
 * that closes by them.
 */
const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  scene: { ...scene, left: width * 0.04, alignItems: 'center', justifyContent: 'center' },
  panda: { width: height / 3.3, height: height / 3.15 },
  avatar: {
    position: 'absolute',
    right: scene.width * 0.428,
    bottom: scene.height * 0.13,
  },
  title: { marginTop: 10, marginHorizontal: 20, lineHeight: 25, color: white, textAlign: 'center' },
  note: { position: 'absolute', color: white },
})
