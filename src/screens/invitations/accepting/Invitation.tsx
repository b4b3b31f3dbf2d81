/*
 * Shows the child of an invitation and asks whether to go on. The flow in acceptance decides what
 * a press leads to; this view only calls goOn or leave and draws the step it is given. When a
 * visitor agrees, the same view stays mounted with hasAgreed set, so that the title and the
 * button's label change in place.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { AcceptInviteAvatarAnimation } from '@/assets/animations/acceptInviteAvatar'
import { unlessOffline } from '@/bridge/popUps'
import { AcceptInviteAvatar } from '@/components/art/family/AcceptInviteAvatar'
import { SolidButton } from '@/components/buttons/SolidButton'
import { ErrorText } from '@/components/forms/ErrorText'
import { Text } from '@/components/Text'
import { btnDisabled, DeviceMetrics, DOUBLE_TAP, transparent, txtMute, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Avatar } from '@/components/widgets/Avatar'
import { useTranslation } from '@/localization/translate'
import { sleep } from '@/platform/sleep'
import { AnimationView } from '@/platform/views/AnimationView'
import { useCustomSelector } from '@/store'
import { goOn, type InviteInfo, leave } from './acceptance'

interface InvitationProps {
  info: InviteInfo
  /** A visitor who wants to see the child signs up next. */
  hasAgreed: boolean
  /**
   * The last request failed, and the invitation is still there to try again: an error stands above
   * the button.
   */
  isUnanswered?: boolean
  isBusy: boolean
}

/** Whom somebody is invited to follow. */
export function Invitation({ info: { babyName, uri }, hasAgreed, isUnanswered = false, isBusy }: InvitationProps) {
  const { t } = useTranslation()
  const authorized = useCustomSelector((state) => state.authorized)
  // Two locks on one button: isPressed belongs to this press and its pause, isBusy to the work of
  // the whole flow, which also locks the cancel button.
  const [isPressed, run] = useBusy()

  /** "Next" turns into "Continue" under the finger: the second half of a double tap is not an answer to that. */
  const press = () =>
    run(async () => {
      await goOn()
      // The pause has to start after goOn has ended, since that is when the label may have
      // changed. Side by side, a slow request would use the pause up.
      await sleep(DOUBLE_TAP)
    })

  // A picture's address can be the text "null", which would otherwise be loaded as one. Only
  // somebody who is signed in gets the button to decline.
  return (
    <>
      <View style={styles.scene}>
        <AcceptInviteAvatar width={width} height={height} style={styles.decoration} />
        <Avatar
          user={{ nickname: babyName, file_path: uri === 'null' ? undefined : uri }}
          size={diameter}
          letterSize={100}
          oneBackgroundColor={btnDisabled}
          customStyles={styles.avatar}
        />
        <AnimationView source={AcceptInviteAvatarAnimation} style={styles.lights} />
      </View>
      <View style={styles.titles}>
        <Title isShown={!hasAgreed} variant="bold20" text={t('inviteTitle', { babyName })} />
        <Title isShown={hasAgreed} variant="semiBold18" text={t('inviteAcceptInfo', { babyName })} />
      </View>
      {isUnanswered && (
        <ErrorText style={styles.error}>{unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain'))}</ErrorText>
      )}
      <SolidButton title={t(hasAgreed ? 'Continue' : 'Next')} disabled={isBusy || isPressed} func={press} />
      {authorized && (
        <SolidButton
          title={t('inviteCancel')}
          color={transparent}
          colorTitle={txtMute}
          disabled={isBusy}
          func={leave}
        />
      )}
    </>
  )
}

interface TitleProps {
  isShown: boolean
  variant: 'bold20' | 'semiBold18'
  text: string
}

/** Both titles have the same place: one fades into the other. */
function Title({ isShown, variant, text }: TitleProps) {
  // Starts at its final value, 1 or 0, so the first title is there at once and only later changes
  // fade.
  const opacity = useSharedValue(Number(isShown))
  const style = useAnimatedStyle(() => ({ opacity: opacity.value }))
  // Both titles run the same 600 ms in opposite directions when hasAgreed changes.
  useEffect(() => {
    opacity.value = withTiming(Number(isShown), { duration: 600 })
  }, [isShown, opacity])

  // The invisible title stays in the tree for the fade, so it is hidden from screen readers, which
  // would otherwise find two headings.
  return (
    <Animated.View style={[styles.title, style]} aria-hidden={!isShown}>
      <Text variant={variant} role="heading" style={styles.titleText}>
        {text}
      </Text>
    </Animated.View>
  )
}

/**
 * A window of 375 gives a scene of 325 by 195 and an avatar about 179 across.
 */
const width = DeviceMetrics.window.width - 50
const height = width * 0.6
const diameter = DeviceMetrics.window.width / 2.1

/**
 * The titles lie on top of each other and give their parent no height, hence its fixed 75. The
 * lights cover the avatar and must let touches through.
 */
const styles = StyleSheet.create({
  scene: { width, height, marginTop: 30, alignItems: 'center', justifyContent: 'center' },
  decoration: { position: 'absolute' },
  avatar: { borderWidth: 5, borderColor: white },
  lights: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  titles: { width, height: 75, marginTop: 16, marginBottom: 12 },
  title: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  titleText: { lineHeight: 26, textAlign: 'center' },
  error: { marginTop: 0, marginBottom: 12, marginHorizontal: 25 },
})
