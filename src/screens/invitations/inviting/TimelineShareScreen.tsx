/*
 * Leads through sending an invitation in three stages: the form, the finished invitation that
 * waits to be sent, and the confirmation afterwards. One `useInviteFlow` call at the top owns the
 * stage, the form and the actions, and its result is handed whole to whichever stage is on. The
 * last two stages share a layout with an animation, a heading, a text and their own buttons. The
 * sheet that belongs to sending stays mounted beside all three, so its ref doesn't depend on the
 * stage.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { type ComponentRef, type ReactNode, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { InviteReadyAnimation } from '@/assets/animations/inviteReady'
import { InviteSentAnimation } from '@/assets/animations/inviteSent'
import { FadeIn300 } from '@/components/animation/motion'
import { useLottieAnimation } from '@/components/animation/useLottieAnimation'
import { SolidButton } from '@/components/buttons/SolidButton'
import { BackArrowNavigationButton } from '@/components/headers/BackArrowNavigationButton'
import { PermissionBottomSheet, PermissionBottomSheetType } from '@/components/popUps/PermissionBottomSheet'
import { Text } from '@/components/Text'
import { black20, DeviceMetrics, grdSplash, transparent, txtIcnDefault, white, white20 } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { useStepFocus } from '@/platform/input/useStepFocus'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { shareScreen } from './choices'
import { InviteFormCarousel } from './InviteFormCarousel'
import { type InviteFlow, useInviteFlow } from './useInviteFlow'

/** Invites one person to a Timeline. */
export function TimelineShareScreen() {
  // Called here and not in the stages: they unmount when the stage changes, and what was written
  // in the form has to outlive that.
  const flow = useInviteFlow()
  const { top, bottom } = useSafeAreaInsets()
  // A device that reports no bottom inset gets a margin of its own. An inset of 34 is used as it
  // is, while 0 is falsy and gives 35 plus the system's navigation bar.
  const below = bottom || 35 + DeviceMetrics.systemBottomNav
  // The form gets `below` as padding inside its scroll view, so that its content can scroll down
  // to the edge. The screen must then add none, or the gap would count twice.
  const isForm = flow.stage === shareScreen.FORM

  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: isForm ? 0 : below }]}>
      <LinearGradient colors={grdSplash} style={StyleSheet.absoluteFill} />
      {isForm && <InviteFormCarousel {...flow} below={below} />}
      {flow.stage === shareScreen.SUBMIT && <Ready {...flow} />}
      {flow.stage === shareScreen.POSTED && <Sent {...flow} />}
      <PermissionBottomSheet
        refBottomSheet={flow.wasSentSheet}
        type={PermissionBottomSheetType.INVITE_SENT}
        firstBtnFunc={flow.confirmSent}
      />
    </View>
  )
}

/**
 * Reads the name with `getValues`, without subscribing to it: the field is no longer on screen, so
 * the name isn't being typed here. While `isBusy` holds, the send button is dimmed and disabled,
 * which keeps a second tap from sending again.
 */
function Ready({ form, isBusy, send, close }: InviteFlow) {
  const { t } = useTranslation()
  return (
    <Stage
      animation={InviteReadyAnimation}
      title={t('YourInviteIsReadyToGo', { inviteeName: form.getValues('nickname') })}
      text={t('inviteFlowSubmitTitle')}
      onClose={close}
    >
      <SolidButton
        testID="sendInviteButton"
        title={t('inviteFlowSubmitButtonTitle')}
        color={isBusy ? white20 : white}
        colorTitle={isBusy ? black20 : txtIcnDefault}
        width={buttonWidth}
        disabled={isBusy}
        func={send}
      />
      <SolidButton title={t('Cancel')} color={transparent} colorTitle={white} func={close} />
    </Stage>
  )
}

/**
 * The cross and the lower button are different ways out: the cross calls `close`, the button
 * `putOff`. `inviteAnother` is the way on to a further invitation.
 */
function Sent({ inviteAnother, close, putOff }: InviteFlow) {
  const { t } = useTranslation()
  return (
    <Stage
      animation={InviteSentAnimation}
      title={t('inviteFlowSentTitle')}
      text={t('inviteFlowSentDescription')}
      isLight
      onClose={close}
    >
      <SolidButton
        testID="sentInviteButton"
        title={t('inviteFlowSentButtonMore')}
        color={white}
        width={buttonWidth}
        func={inviteAnother}
      />
      <SolidButton title={t('inviteFlowSentButtonLater')} color={transparent} colorTitle={white} func={putOff} />
    </Stage>
  )
}

interface StageProps {
  animation: object
  title: string
  text: string
  /**
   * Makes the heading and the text white. Without it they keep the colour that `Text` gives them.
   */
  isLight?: boolean
  onClose: () => void
  children: ReactNode
}

/**
 * `Ready` and `Sent` are different components, so passing from one to the other mounts a new
 * `Stage`: it fades in again and has a fresh player for its own animation.
 */
function Stage({ animation, title, text, isLight = false, onClose, children }: StageProps) {
  const player = useRef<AnimationHandle>(null)
  useLottieAnimation(player)
  // Covers the animation and the words but not the buttons, so this is the part that gets handed
  // to `useStepFocus`.
  const scene = useRef<ComponentRef<typeof View>>(null)
  useStepFocus(scene)
  // Without `isLight` this is `false`, which React Native skips in a list of styles.
  const color = isLight && styles.light

  return (
    <Animated.View entering={FadeIn300} style={styles.stage}>
      <BackArrowNavigationButton renderCross iconColor={white} backgroundColor={white20} onPress={onClose} />
      <View ref={scene} style={styles.scene}>
        <AnimationView ref={player} source={animation} style={styles.animation} />
        <Text variant="bold20" role="heading" style={[styles.title, color]}>
          {title}
        </Text>
        <Text variant="medium16" style={[styles.text, color]}>
          {text}
        </Text>
      </View>
      {children}
    </Animated.View>
  )
}

const buttonWidth = DeviceMetrics.window.width - 30
/**
 * The animation is a square a third of the window high at most: 300 for a window of 900.
 */
const side = DeviceMetrics.window.height / 3

const styles = StyleSheet.create({
  screen: { flex: 1 },
  stage: { flex: 1, alignItems: 'center' },
  scene: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 30, paddingBottom: 20 },
  /** On a low screen it makes room for the words. */
  animation: { flexShrink: 1, width: side, height: side },
  title: { marginTop: 16, lineHeight: 26, textAlign: 'center' },
  text: { marginTop: 10, lineHeight: 22, textAlign: 'center' },
  light: { color: white },
})
