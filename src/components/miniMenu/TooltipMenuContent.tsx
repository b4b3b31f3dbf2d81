/*
 * Renders the rows that useMiniMenuData works out for a menu, in a scrolling panel that animates
 * in and out. Pressing a row runs its action directly, except a deletion that needs a question:
 * the hook then gets a callback that only raises isConfirming, and DeleteConfirmation decides
 * whether deleteCallback runs. The question is rendered inside the panel, so it goes away when the
 * panel does. Measured heights decide whether rows may draw outside the scroll view.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { FadeIn, FadeOut, ZoomIn, ZoomOut } from 'react-native-reanimated'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { Warning } from '../icons/Warning'
import { ConfirmModal } from '../modals/ConfirmModal'
import { QuietButton } from '../modals/QuietButton'
import { useWhatStays } from '../modals/useWhatStays'
import { Text } from '../Text'
import { black10, DeviceMetrics, floatingShadow, white } from '../tokens'
import { Badge } from '../widgets/Badge'
import { type ItemsConfiguration, MiniMenuAnimations } from './configuration'
import { useMiniMenuData } from './useMiniMenuData'

/**
 * Keyed by the values of MiniMenuAnimations, so the menu's setting is the lookup key; a menu that
 * sets none gets the fade.
 */
const movements = {
  [MiniMenuAnimations.FADE]: { entering: FadeIn.duration(200), exiting: FadeOut.duration(200) },
  // No keyframes of our own: after a second, a browser that is too busy to have ended them keeps the size of the first one.
  [MiniMenuAnimations.RIGHT_CORNER]: { entering: ZoomIn.duration(200), exiting: ZoomOut.duration(200) },
}

interface TooltipMenuContentProps extends ItemsConfiguration {
  showInternalContent: boolean
  /**
   * Makes presses do nothing while the rows keep their normal look, since dimming and
   * aria-disabled depend on the row's own onPress alone.
   */
  isLeaving?: boolean
  /** The one that it grows from. */
  corner?: string
}

/** The panel with the rows of a menu. Closing it is the business of whoever shows it. */
export function TooltipMenuContent({ showInternalContent, isLeaving, corner, ...menu }: TooltipMenuContentProps) {
  const [isConfirming, setIsConfirming] = useState(false)
  // Visible height of the scroll view, compared with the height of its content in length. Content
  // of 300 in a room of 300 may overflow visibly; 500 in 300 must be clipped so that it scrolls.
  // Both start at 0, so overflow is visible until the first measurement.
  const [room, setRoom] = useState(0)
  const [length, setLength] = useState(0)
  const items = useMiniMenuData(menu, () => setIsConfirming(true))
  // Has to stay below the hooks, which must run in the same order on every render. Returning null
  // removes the Animated.View, and that removal is what plays its exiting animation.
  if (!showInternalContent) return null

  return (
    <Animated.View
      {...movements[menu.typeOfEnterExitAnimation ?? MiniMenuAnimations.FADE]}
      style={[styles.panel, { transformOrigin: corner }]}
    >
      <ScrollView
        // What celebrates on a row may leave it, unless there is more to scroll to.
        style={[menu.customModalBlockStyles, length <= room && { overflow: 'visible' }]}
        showsVerticalScrollIndicator={false}
        bounces={false}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
        onContentSizeChange={(_, height) => setLength(height)}
      >
        {items.map(({ text, textStyle, icon, showBadge, onPress }, i) => (
          <CustomPressable
            key={i}
            pressedOpacity={0.5}
            aria-disabled={!onPress}
            buttonStyle={[styles.row, i > 0 && styles.ruled]}
            onPress={isLeaving ? undefined : onPress}
          >
            <Text variant="semiBold15" style={[styles.text, textStyle, !onPress && styles.resting]}>
              {text}
            </Text>
            <View style={[styles.icon, !onPress && styles.resting]}>{icon}</View>
            {showBadge && <Badge containerStyle={styles.badge} dotStyle={styles.badgeDot} />}
          </CustomPressable>
        ))}
      </ScrollView>
      <DeleteConfirmation
        isShown={isConfirming}
        deletedId={menu.deletedId}
        onKeep={() => setIsConfirming(false)}
        onDelete={() => {
          // Lowers the question first, so it is already on its way out when the deletion starts,
          // whatever the callback does to the screen.
          setIsConfirming(false)
          menu.deleteCallback?.()
        }}
      />
    </Animated.View>
  )
}

/**
 * Pairs of a place and the text key for a copy that stays there. The const assertion keeps them as
 * literal types instead of widening them to string.
 */
const copyStays = [
  ['folder', 'copyInFolderStays'],
  ['timeline', 'copyOnTimelineStays'],
  ['otherTimeline', 'copyOnOtherTimelineStays'],
] as const

interface DeleteConfirmationProps extends Pick<ItemsConfiguration, 'deletedId'> {
  isShown: boolean
  onKeep: () => void
  onDelete?: () => void
}

/**
 * The big button and every way of closing the dialog lead to onKeep; only the quiet extra button
 * reaches onDelete. A careless tap therefore keeps the entry.
 */
function DeleteConfirmation({ isShown, deletedId, onKeep, onDelete }: DeleteConfirmationProps) {
  const { t } = useTranslation()
  // The first argument is true only while the question is shown and there is an id, so a menu
  // without deletedId still asks, but has no item to look up. The result is appended directly to
  // the description.
  const whatStays = useWhatStays(isShown && !!deletedId, () => [deletedId ?? ''], copyStays)
  return (
    <ConfirmModal
      stateModal={isShown}
      closeModal={onKeep}
      icon={<Warning />}
      title={t('deleteMedia', { context: 'question' })}
      description={t('deleteAlbumCardMediaText') + whatStays}
      buttonTitle={t('keepMedia')}
      onConfirmPress={onKeep}
      extraButton={<QuietButton title={t('deleteMedia')} onPress={onDelete} />}
    />
  )
}

/**
 * The panel's width limit is computed once, when the module loads: a window 400 wide allows 260.
 * The badge is positioned absolutely, so it lies over the icon's corner without pushing the text.
 */
const styles = StyleSheet.create({
  panel: {
    flexShrink: 1,
    maxWidth: DeviceMetrics.window.width * 0.65,
    marginVertical: 20,
    marginHorizontal: 25,
    borderRadius: 10,
    backgroundColor: white,
    boxShadow: floatingShadow,
  },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: 50,
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: 15,
  },
  ruled: { borderTopWidth: 0.5, borderColor: black10 },
  text: { flexShrink: 1, lineHeight: 21 },
  resting: { opacity: 0.4 },
  icon: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
  badge: { position: 'absolute', top: 10, right: 14, width: 12, height: 12 },
  badgeDot: { width: 9, height: 9 },
})
