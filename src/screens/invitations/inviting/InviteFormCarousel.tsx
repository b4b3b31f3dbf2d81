/*
 * Shows the invitation form as a single page that changes in place, under a panda scene that stays
 * put. The flow from `useInviteFlow` says which page is current and supplies the form and the
 * actions; this component only draws them and remembers the previous page, to know from which side
 * the next one slides in. Next, Cancel and the back arrow belong to the carousel, not to the
 * pages, so they work the same on each page. The sizes at the end place the avatar inside the
 * drawn frame of the animation.
 */
import { type ComponentRef, useRef, useState } from 'react'
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  FadeIn,
  SlideInLeft,
  SlideInRight,
  useAnimatedStyle,
  withTiming,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CongratulationPandaAnimation } from '@/assets/animations/congratulationPanda'
import { useLottieAnimation } from '@/components/animation/useLottieAnimation'
import { SolidButton } from '@/components/buttons/SolidButton'
import { BackArrowNavigationButton } from '@/components/headers/BackArrowNavigationButton'
import { albm3, black20, DeviceMetrics, transparent, txtIcnDefault, white, white20 } from '@/components/tokens'
import { CurrentSubjectAvatar } from '@/components/widgets/CurrentSubjectAvatar'
import { useTranslation } from '@/localization/translate'
import { keepFieldInSight } from '@/platform/input/fieldInSight'
import { useStepFocus } from '@/platform/input/useStepFocus'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { type FormState, formState } from './choices'
import { ContentPage, NamePage, RolePage, SenderPage } from './pages'
import { formFadeTime, type InviteFlow } from './useInviteFlow'

/**
 * Keyed by the numbers of `formState`. A page added there needs an entry here too, or there is no
 * component to render for it.
 */
const pages = {
  [formState.NAME]: NamePage,
  [formState.ACCEESS_TO_CONTENT]: ContentPage,
  [formState.ACCEESS_TO_ADDING_CONTENT]: RolePage,
  [formState.AUTHOR_NAME]: SenderPage,
}

/** Asks who is invited and to what, a page at a time. `below` it is nothing but the edge of the screen. */
export function InviteFormCarousel({ below, ...flow }: InviteFlow & { below: number }) {
  const { t } = useTranslation()
  const { timelineId, page, form, isBusy, isFading, goOn, back, cancel } = flow
  const { top } = useSafeAreaInsets() // which the screen keeps free above this
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const question = useRef<ComponentRef<typeof View>>(null)
  useStepFocus(question, page)
  // Remembers the last change of page. Going from page 0 to page 2 gives `{ to: 2, from: 0 }`, and
  // going back gives `{ to: 0, from: 2 }`.
  const [turn, setTurn] = useState({ to: page, from: page })
  // Set while rendering, not in an effect: React renders again at once, so the new page already
  // mounts with the right direction, and `entering` counts only on mount. The condition ends the
  // repetition, because `to` equals `page` the second time.
  if (turn.to !== page) setTurn({ to: page, from: turn.to })
  // Only the colours of Next depend on this. An empty name leaves the button pressable, since
  // `isBusy` alone disables it.
  const isNamed = !!form.watch('nickname')
  const Page = pages[page]
  // This fade sits on an inner view because the outer one has an entrance that animates opacity as
  // well. On a single view the two would compete for the same property.
  const fade = useAnimatedStyle(() => ({ opacity: withTiming(isFading ? 0 : 1, fading) }))

  return (
    <Animated.View entering={entering} style={styles.form}>
      <Animated.View style={[styles.form, fade]}>
        <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={styles.form}>
          <ScrollView
            ref={scroller}
            keyboardShouldPersistTaps="handled"
            onLayout={({ nativeEvent }) => keepFieldInSight(scroller.current, nativeEvent.layout.height)}
            contentContainerStyle={[styles.content, { paddingBottom: below }]}
          >
            <Scene timelineId={timelineId} />
            <Animated.View key={page} ref={question} entering={slide(turn)} style={styles.page}>
              <Page {...flow} />
            </Animated.View>
            <SolidButton
              testID="inviteeNameNextButton"
              title={t('Next')}
              color={isNamed ? white : white20}
              colorTitle={isNamed ? txtIcnDefault : black20}
              width={DeviceMetrics.window.width - 30}
              disabled={isBusy}
              func={goOn}
            />
            <SolidButton title={t('Cancel')} color={transparent} colorTitle={white} titleSize={18} func={cancel} />
          </ScrollView>
        </KeyboardAvoidingView>
        <View style={styles.back}>
          <BackArrowNavigationButton iconColor={white} backgroundColor={white20} onPress={back} />
        </View>
      </Animated.View>
    </Animated.View>
  )
}

/** The panda shows whom the invitation is about. */
function Scene({ timelineId }: { timelineId: string }) {
  // The scene stands outside the view that is keyed by page, so it stays mounted and a turn of the
  // page doesn't start its animation anew.
  const player = useRef<AnimationHandle>(null)
  useLottieAnimation(player)

  return (
    <View style={styles.scene}>
      <AnimationView ref={player} source={CongratulationPandaAnimation} style={StyleSheet.absoluteFill} />
      <View style={styles.avatar}>
        <CurrentSubjectAvatar
          timelineId={timelineId}
          customDiameter={diameter}
          customFontSize={diameter / 2}
          customColor={albm3}
        />
      </View>
    </View>
  )
}

/**
 * Relies on the page numbers rising in the order of the form. Skipped pages do no harm: from 0 to
 * 3 still comes from the right, and from 3 to 0 from the left. The first page has `to` equal to
 * `from` and gets no slide, as the whole form is fading in then.
 */
function slide({ to, from }: { to: FormState; from: FormState }) {
  if (to === from) return undefined
  return (to > from ? SlideInRight : SlideInLeft).duration(250)
}

const entering = FadeIn.delay(300).duration(200)
/**
 * The length is shared with `useInviteFlow`, so the flow and the picture go by the same number.
 */
const fading = { duration: formFadeTime, easing: Easing.out(Easing.exp) }

/** Those of the animation, and where its round frame is. */
const [drawnWidth, drawnHeight] = [420, 440]
const height = DeviceMetrics.window.height / 4
/**
 * Turns units of the drawing into points on the screen. A window 880 high gives a scene of 220, a
 * scale of 220 / 440 = 0.5 and an avatar 60 wide.
 */
const scale = height / drawnHeight
const diameter = 120 * scale

/**
 * The avatar's position is the centre of the frame in the drawing, scaled, less half the diameter.
 * At a scale of 0.5 that is 90.5 - 30 = 60.5 from the left and 164.5 - 30 = 134.5 from the top.
 */
const styles = StyleSheet.create({
  form: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center' },
  scene: { width: drawnWidth * scale, height, marginTop: 14, left: DeviceMetrics.window.width * 0.05 },
  avatar: {
    position: 'absolute',
    left: 181 * scale - diameter / 2,
    top: 329 * scale - diameter / 2,
  },
  page: { flexGrow: 1, width: DeviceMetrics.window.width, alignItems: 'center', paddingTop: 18, paddingBottom: 12 },
  back: { position: 'absolute', start: 0, top: 0 },
})
