/*
 * Draws the round plus and the menu it opens. The open state and the rules for closing come from
 * useAddContentMenu, and picking media is left to useMediaPicker. Both the picker and the banners
 * receive leaveFor, so that ways out of the menu pass through the same hook. Window height decides
 * the form: buttons that rise from the plus, or a scrolling list where they would be too small,
 * with title and banners added as room allows. In the first run a tip leaves adding photos as the
 * one action.
 */
import { type ComponentProps, type ComponentRef, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { interpolateColor, useAnimatedStyle, useDerivedValue, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { rootNavigate } from '@/bridge/navigation'
import { FadeIn300, FadeOut300 } from '@/components/animation/motion'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { PlusRoundedIcon } from '@/components/icons/PlusRoundedIcon'
import { useIsOpened } from '@/components/loading/afterOpening'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { BottomSheetPermissionsImagesLimited } from '@/components/popUps/BottomSheetPermissionsImagesLimited'
import { PermissionBottomSheet, PermissionBottomSheetType } from '@/components/popUps/PermissionBottomSheet'
import { Text } from '@/components/Text'
import { accentDefault, DeviceMetrics, floatingShadow, HIT_SLOP, txtIcnDefault, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { useDialogFocus } from '@/platform/input/useDialogFocus'
import { FadingBlur } from '@/platform/views/Blur'
import { StateHelper, store, useCustomSelector } from '@/store'
import { ActionButton, hasRoomToRise, heightOfAction, ListedAction } from './ActionButton'
import { BannerCarousel } from './BannerCarousel'
import { PhotosTip } from './PhotosTip'
import { useAddContentMenu } from './useAddContentMenu'
import { useMediaPicker } from './useMediaPicker'

type ActionProps = ComponentProps<typeof ActionButton>
/**
 * The optional fields override the shared values, because an entry is spread after them. An entry
 * that omits one takes the common state.
 */
type Action = Pick<ActionProps, 'kind' | 'title' | 'onPress'> &
  Partial<Pick<ActionProps, 'testID' | 'disabled' | 'isMuted' | 'isLabelHidden'>>

/** The plus, and the menu of what can be added to the Timeline. */
export function AddContentButton({ testID }: { testID: string }) {
  const { t } = useTranslation()
  const { top, bottom } = useSafeAreaInsets()
  const { height } = useWindowDimensions()
  const profile = useCustomSelector((state) => state.baby_name) ?? ''
  const timelineId = useCustomSelector((state) => state.timelineId) ?? ''
  // Serves both as the visible heading and as the dialog's label, so the label is there even where
  // the window is too low for the heading.
  const title = t('addToBabyNameTimeline', { profile })
  const { isOpen, isShielded, isTipShown, canAct, holdsBack, toggle, close, back, leaveFor } = useAddContentMenu()
  const picker = useMediaPicker(timelineId, leaveFor)
  // Hidden buttons are drawn once the screen has opened. An early press on the plus must not wait
  // for that, so an open menu draws them too.
  const isDrawn = useIsOpened() || isOpen
  const container = useRef<ComponentRef<typeof View>>(null)
  // The container has tabIndex -1, which lets code move focus to it without making it a stop for
  // the Tab key.
  useDialogFocus(container, isOpen)
  useScreenBack(back, holdsBack)

  // Runs from 0 when closed to 1 when open, and drives both animated styles below so that they
  // stay in step.
  const progress = useDerivedValue(() => withTiming(isOpen ? 1 : 0, { duration: 300 }))
  // Fully open, the scale is 1 - 1/6, so the disc of 60 looks 50 wide, and the turn of -45 degrees
  // makes the plus a cross. Halfway it is 55 wide and turned by -22.5.
  const disc = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.value, [0, 1], [accentDefault, white]),
    transform: [{ scale: 1 - progress.value / 6 }, { rotate: `${-45 * progress.value}deg` }],
  }))

  // Fades a dark icon in over the white one, which would vanish against the disc as that turns
  // white.
  const cross = useAnimatedStyle(() => ({ opacity: progress.value }))

  // True from a window height of 372, where the step is (372 - 166 - 60 - 8) / 3 = 46. One point
  // lower the actions become a list.
  const hasRoom = hasRoomToRise(height)
  // State shared by the actions. While the tip is shown they are disabled and muted, except the
  // media entry below, which sets its own values to stay usable.
  const action = { isOpen, isDrawn, disabled: !canAct || isTipShown, isMuted: isTipShown }
  /** The lowest first. */
  const actions: Action[] = [
    { kind: 'measurement', title: t('Measurements'), onPress: () => leaveFor(() => openMeasurement(timelineId)) },
    { kind: 'journal', title: t('Journal'), onPress: () => leaveFor(() => openJournal(timelineId)) },
    { kind: 'audio', title: t('Audio'), onPress: () => leaveFor(() => openAudio(timelineId)) },
    {
      kind: 'media',
      title: t('AddPhotosAndVideos'),
      testID: 'addContentButtonFtue',
      disabled: !canAct,
      isMuted: false,
      isLabelHidden: isTipShown,
      onPress: isTipShown ? picker.handleFirstRunPhotoPress : picker.openContentPicker,
    },
  ]

  // Order matters here: the blurred backdrop comes first, so it lies under the menu and takes the
  // presses that miss it. It stays while isShielded holds, even after the menu has closed. The
  // list reverses the actions to put media on top, and drops isLabelHidden, which ListedAction
  // would otherwise pass on to the pressable.
  return (
    <View
      ref={container}
      testID="addContentModalContainer"
      role={isOpen ? 'dialog' : undefined}
      aria-modal={isOpen}
      aria-label={isOpen ? title : undefined}
      tabIndex={-1}
      style={styles.layer}
    >
      {(isOpen || isShielded) && (
        <Pressable style={StyleSheet.absoluteFill} tabIndex={-1} onPress={close}>
          <FadingBlur isShown={isOpen} intensity={97} tint="light" />
        </Pressable>
      )}
      {isOpen && height - top - bottom >= heightWithBanners && (
        <Animated.View
          entering={FadeIn300}
          exiting={FadeOut300}
          style={[styles.banners, { top: topOfBanners(height) }]}
        >
          <BannerCarousel leaveFor={leaveFor} />
        </Animated.View>
      )}
      {isOpen && !hasRoom && (
        <ScrollView style={StyleSheet.absoluteFill} contentContainerStyle={styles.list}>
          {[...actions].reverse().map(({ isLabelHidden: _, ...each }) => (
            <ListedAction key={each.kind} disabled={action.disabled} isMuted={action.isMuted} {...each} />
          ))}
        </ScrollView>
      )}
      <View style={[styles.column, { bottom: DeviceMetrics.bottomNavHeight + bottom + 29 }]}>
        {isOpen && height >= heightWithTitle && (
          <Animated.View entering={FadeIn300} exiting={FadeOut300} style={styles.title}>
            <Text variant="bold16" role="heading" style={styles.titleText}>
              {title}
            </Text>
          </Animated.View>
        )}
        {hasRoom && actions.map((each, i) => <ActionButton key={each.kind} {...action} {...each} place={i + 1} />)}
        {isTipShown && hasRoom && <PhotosTip profile={profile} onPress={picker.handleFirstRunPhotoPress} />}
        <CustomPressable
          testID={testID}
          aria-label={t('AddMedia')}
          aria-expanded={isOpen}
          disabled={isTipShown}
          hitSlop={HIT_SLOP.regular}
          buttonStyle={isTipShown && styles.muted}
          onPress={toggle}
        >
          <Animated.View style={[styles.disc, disc]}>
            <PlusRoundedIcon width={32} height={33} fill={white} />
            <Animated.View style={[styles.cross, cross]}>
              <PlusRoundedIcon width={32} height={33} fill={txtIcnDefault} />
            </Animated.View>
          </Animated.View>
        </CustomPressable>
      </View>
      <PermissionBottomSheet
        refBottomSheet={picker.permissionSheet}
        type={PermissionBottomSheetType.MEDIA_PERMISSION}
        onDismiss={picker.openWithWhatIsAllowed}
      />
      <BottomSheetPermissionsImagesLimited
        bottomSheetRef={picker.limitedSheet}
        onDismiss={picker.openWithWhatIsAllowed}
      />
    </View>
  )
}

const openAudio = (timelineId: string) => rootNavigate('AudioRecordInfo', { timelineId })

/**
 * currentPost is emptied before navigating, so whatever reads it on JournalInfo finds null and not
 * a post left from earlier.
 */
function openJournal(timelineId: string) {
  StateHelper.setIn(['currentPost'], null)
  rootNavigate('JournalInfo', { timelineId })
}

/** The form starts from what the child measured last. */
function openMeasurement(timelineId: string) {
  // Read when pressed, which spares the menu a subscription. Without an earlier measurement both
  // kg and cm are undefined.
  const latest = store.getState().lastMeasurementPostsData?.[timelineId]
  rootNavigate('MeasurementInfo', { timelineId, kg: latest?.weight, cm: latest?.height })
}

/**
 * At height 844 with a top inset of 47 this is 227.9 - 164, about 64. At 700 it would be 25, so
 * the inset plus 8 wins and gives 55.
 */
const topOfBanners = (height: number) => Math.max(DeviceMetrics.insets.top + 8, height * 0.27 - 164)
const side = 60
/** What can be added comes first: in a low window there is no room for more. */
const heightWithTitle = 500
/**
 * Compared with the height less both insets, whereas the title is tested against the full height.
 * A window of 700 with insets of 47 and 34 leaves 619: a title but no banners.
 */
const heightWithBanners = 645 // also where the title of a banner takes three lines

/**
 * The title stands at 291 + 60 + 28 = 379 above the column's bottom, 291 being the fourth button
 * at the usual step of 70. That step holds from a height of 444, so it is right wherever the title
 * is shown.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  banners: { position: 'absolute', left: 0, right: 0 },
  /** Its end can be scrolled clear of the plus. */
  list: { gap: 12, paddingTop: 16, paddingHorizontal: 16, paddingBottom: 160 },
  column: { position: 'absolute', left: 20, right: 15, alignItems: 'flex-end', pointerEvents: 'box-none' },
  /** Clear of the balloon that points at the highest button in the first run. */
  title: { position: 'absolute', right: 5, bottom: heightOfAction(4) + side + 28 },
  titleText: { textAlign: 'right' },
  disc: {
    width: side,
    height: side,
    borderRadius: side / 2,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: floatingShadow,
  },
  /** The plus on the way to its other colour. */
  cross: { position: 'absolute' },
  muted: { opacity: 0.4 },
})
