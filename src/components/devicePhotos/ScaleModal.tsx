/*
 * Opens a modal for as long as there is an asset and mounts the preview inside it only then, so
 * the loader and the tick start afresh at each opening. The measures of the asset go through
 * useScaleModalSizes, which gives the frame. A photo or a looping video fills that frame and
 * reports when it can be seen, which takes the loader away. A choice is reported to the parent at
 * once, while closing waits a moment so that the tick is seen.
 */
import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { PreviewLoaderAnimation } from '@/assets/animations/waiting/previewLoader'
import { useTranslation } from '@/localization/translate'
import { useVideoPlayer, VideoView } from '@/platform/video/videoPlayer'
import { AnimationView } from '@/platform/views/AnimationView'
import { BlurContainer } from '@/platform/views/Blur'
import { Image } from '@/platform/views/Image'
import { CustomPressable } from '../buttons/CustomPressable'
import { Icon } from '../icons/Icon'
import { LineIcon } from '../icons/LineIcon'
import { ThinCross } from '../icons/ThinCross'
import { Modal } from '../modals/Modal'
import { Text } from '../Text'
import {
  accentDefault,
  black,
  black25,
  btnDisabled,
  DeviceMetrics,
  HIT_SLOP,
  transparent,
  white,
  white20,
} from '../tokens'
import { useScaleModalSizes } from './useScaleModalSizes'

/**
 * The least that a preview needs. The components are generic over it, so onSelect gives the caller
 * back its own, richer type.
 */
interface Previewed {
  uri: string
  mediaType?: string
  width?: number
  height?: number
  /** The field of a Studio template that it fills. */
  fieldName?: string
}

/**
 * The callbacks decide which buttons there are: without onSelect there is no checkbox, and without
 * onReselectPress no swap button.
 */
interface ScaleModalProps<Asset extends Previewed> {
  /** What is looked at; without it there is no preview. */
  asset?: Asset
  onClose: () => void
  /** Offers to select it, or not to. */
  onSelect?: (asset: Asset) => void
  isSelected?: boolean
  /** Offers to choose something else for the field that it fills. */
  onReselectPress?: (fieldName: string) => void
  /** Larger, on black, and closed by a cross. */
  studioPreview?: boolean
  /** Shows all of a photo whose size is not known, where others fill their frame. */
  isWhole?: boolean
}

/** Shows a photo or plays a video of a picker, as large as it fits. */
export function ScaleModal<Asset extends Previewed>({ asset, ...preview }: ScaleModalProps<Asset>) {
  // The check on the asset also narrows its type, as Preview requires one. The studio form has no
  // blur because it lays an opaque black over the whole screen.
  return (
    <Modal
      isShown={!!asset}
      backdropColor={transparent}
      blur={preview.studioPreview ? undefined : 15}
      onClose={preview.onClose}
    >
      {asset && <Preview asset={asset} {...preview} />}
    </Modal>
  )
}

/** So long the tick is seen before the preview goes. */
const tickTime = 200

function Preview<Asset extends Previewed>({
  asset,
  onClose,
  onSelect,
  isSelected = false,
  onReselectPress,
  studioPreview = false,
  isWhole = false,
}: ScaleModalProps<Asset> & { asset: Asset }) {
  const { t } = useTranslation()
  // Set by a photo when its loading ends and by a video at its first frame. Until then the blurred
  // loader covers the frame.
  const [isReady, setIsReady] = useState(false)
  // A copy taken at mounting: the tick can turn at once, without waiting for the parent, but later
  // changes of isSelected don't reach it.
  const [isTicked, setIsTicked] = useState(isSelected)
  // Holds the timer and also tells that a choice has been made. It is never reset, so one mounting
  // takes one choice.
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined)
  // If the preview goes by other means within the 200 ms, the timer must go too, or onClose would
  // be called late, when another preview may be open.
  useEffect(() => () => clearTimeout(closing.current), [])

  const { uri, mediaType, fieldName } = asset
  const sizes = useScaleModalSizes({ studioModal: studioPreview, assetInfo: asset, isWhole })

  const select = () => {
    // A second tap while the tick is still showing would report the same asset twice, and a parent
    // that toggles would undo the choice.
    if (closing.current) return
    setIsTicked(!isTicked)
    // The parent gets only the asset, not the new state of the tick, and has to work out for
    // itself whether this adds or removes it.
    onSelect?.(asset)
    closing.current = setTimeout(onClose, tickTime)
  }

  // Outside the studio, taps on the medium fall through: it takes none itself, and the frame
  // around it takes them only on its buttons, so they land on the pressable that lies beneath and
  // closes. In the studio that pressable is absent and the cross closes instead. The swap button
  // does nothing for an asset without a fieldName.
  return (
    <View style={[styles.screen, studioPreview && styles.studio]}>
      {!studioPreview && <Pressable style={styles.beside} tabIndex={-1} accessible={false} onPress={onClose} />}
      {/* It nearly fills the screen: where no cross closes it, a tap on it does. */}
      <View pointerEvents={studioPreview ? 'auto' : 'box-none'} style={sizes.DIMENSION}>
        <View
          pointerEvents={studioPreview ? 'auto' : 'none'}
          style={[styles.medium, { borderRadius: sizes.BORDER_RADIUS }, isWhole && styles.whole]}
        >
          {mediaType === 'video' ? (
            <LoopingVideo uri={uri} onReady={() => setIsReady(true)} />
          ) : (
            <Image
              source={uri}
              accessibilityLabel=""
              contentFit={isWhole ? 'contain' : 'cover'}
              style={StyleSheet.absoluteFill}
              onLoadEnd={() => setIsReady(true)}
            />
          )}
          {!isReady && (
            <BlurContainer tint="dark" intensity={15} style={styles.loader}>
              <AnimationView source={PreviewLoaderAnimation} style={styles.dots} />
            </BlurContainer>
          )}
        </View>
        {studioPreview && (
          <CustomPressable
            aria-label={t('achievementCloseButtonLabel')}
            hitSlop={HIT_SLOP.regular}
            buttonStyle={[styles.circle, styles.close, isWhole && styles.closeWhole]}
            onPress={onClose}
          >
            <ThinCross fill={white} />
          </CustomPressable>
        )}
        {onReselectPress && (
          <CustomPressable
            aria-label={t('swapImage')}
            buttonStyle={[styles.circle, styles.reselect]}
            onPress={() => fieldName && onReselectPress(fieldName)}
          >
            <LineIcon name="swap" color={white} />
          </CustomPressable>
        )}
        {onSelect && (
          <CustomPressable
            role="checkbox"
            aria-checked={isTicked}
            hitSlop={HIT_SLOP.big}
            buttonStyle={styles.select}
            onPress={select}
          >
            <Text variant="semiBold12" style={styles.selectTitle}>
              {t('scaleModalCheckboxTitle')}
            </Text>
            <View style={[styles.tick, isTicked && styles.ticked]}>
              {isTicked && <Icon name="checkmark" stroke={white} />}
            </View>
          </CustomPressable>
        )}
      </View>
    </View>
  )
}

/**
 * A component of its own because a hook can't be called conditionally: this way a player is made
 * only for a video.
 */
function LoopingVideo({ uri, onReady }: { uri: string; onReady: () => void }) {
  const player = useVideoPlayer(uri, (player) => {
    player.loop = true
  })
  useEffect(() => player.play(), [player]) // a browser plays nothing before there is a view
  // The video fills its frame and is cropped even where isWhole would show all of a photo.
  return (
    <VideoView
      player={player}
      nativeControls={false}
      contentFit="cover"
      style={styles.video}
      onFirstFrameRender={onReady}
    />
  )
}

/**
 * The cross and the checkbox lie outside the frame. The cross is 40 high and starts 65 above it,
 * which leaves a gap of 25. The checkbox starts at 100% of the frame's height, with 10 between
 * them.
 */
const styles = StyleSheet.create({
  screen: {
    position: 'absolute',
    width: DeviceMetrics.window.width,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  studio: { backgroundColor: black },
  beside: { ...StyleSheet.absoluteFill, cursor: 'auto' },
  medium: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: btnDisabled },
  whole: { backgroundColor: transparent },
  video: { width: '100%', height: '100%' },
  loader: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  dots: { width: 50, height: 50 },
  circle: { position: 'absolute', width: 40, height: 40, borderRadius: 20, backgroundColor: black25 },
  close: { top: -65, start: 5, backgroundColor: white20 },
  closeWhole: { start: 15 },
  reselect: { top: 45, end: 10 },
  select: {
    position: 'absolute',
    top: '100%',
    end: 0,
    flexDirection: 'row',
    gap: 8,
    marginTop: 10,
    paddingVertical: 8,
    paddingStart: 16,
    paddingEnd: 10,
    borderRadius: 20,
    backgroundColor: black25,
  },
  selectTitle: { color: white },
  tick: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: white,
    borderRadius: 12,
  },
  ticked: { backgroundColor: accentDefault },
})
