import { Image } from 'expo-image'
import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { useVideoPlayer, VideoView } from '@/platform/media/videoPlayer'
import { CustomPressable } from '../buttons/CustomPressable'
import { Icon } from '../icons/Icon'
import { Modal } from '../modals/Modal'
import { Text } from '../Text'
import {
  accentDefault,
  black25,
  btnDisabled,
  DeviceMetrics,
  FONT_MONTSERRAT,
  HIT_SLOP,
  transparent,
  white,
} from '../tokens'
import { BlurContainer } from '../widgets/BlurContainer'
import { Preloader } from '../widgets/Preloader'

interface Previewed {
  uri: string
  mediaType?: string
  width?: number
  height?: number
}

interface ScaleModalProps<Asset extends Previewed> {
  /** What is looked at; without it there is no preview. */
  asset?: Asset
  onClose: () => void
  /** Offers to select it, or not to. */
  onSelect?: (asset: Asset) => void
  isSelected?: boolean
}

/** Shows a photo or plays a video of a picker, as large as it fits. */
export function ScaleModal<Asset extends Previewed>({ asset, ...preview }: ScaleModalProps<Asset>) {
  return (
    <Modal isShown={!!asset} backdropColor={transparent} onClose={preview.onClose}>
      {asset && <Preview asset={asset} {...preview} />}
    </Modal>
  )
}

const side = 30
const { width: fullWidth, height: fullHeight } = DeviceMetrics.window
const boxWidth = fullWidth - 2 * side
/** So long the tick is seen before the preview goes. */
const tickTime = 200

function Preview<Asset extends Previewed>({
  asset,
  onClose,
  onSelect,
  isSelected = false,
}: ScaleModalProps<Asset> & { asset: Asset }) {
  const { t } = useTranslation()
  const [isReady, setIsReady] = useState(false)
  const [isTicked, setIsTicked] = useState(isSelected)
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(closing.current), [])

  const { uri, mediaType, width, height } = asset
  const boxHeight = width && height ? Math.min((boxWidth * height) / width, 0.8 * fullHeight) : boxWidth
  const box = { width: boxWidth, height: boxHeight }

  const select = () => {
    if (closing.current) return
    setIsTicked(!isTicked)
    onSelect?.(asset)
    closing.current = setTimeout(onClose, tickTime)
  }

  return (
    <BlurContainer intensity={15} styles={styles.screen}>
      <Pressable style={styles.beside} tabIndex={-1} accessible={false} onPress={onClose} />
      <View style={[styles.box, box]}>
        {mediaType === 'video' ? (
          <LoopingVideo uri={uri} onReady={() => setIsReady(true)} />
        ) : (
          <Image source={uri} alt="" style={StyleSheet.absoluteFill} onLoadEnd={() => setIsReady(true)} />
        )}
        <Preloader showPreloader={!isReady} isConfined />
      </View>
      {onSelect && (
        <CustomPressable
          role="checkbox"
          aria-checked={isTicked}
          hitSlop={HIT_SLOP.big}
          buttonStyle={styles.select}
          onPress={select}
        >
          <Text style={styles.selectTitle}>{t('scaleModalCheckboxTitle')}</Text>
          <View style={[styles.tick, isTicked && styles.ticked]}>
            {isTicked && <Icon name="checkmark" stroke={white} />}
          </View>
        </CustomPressable>
      )}
    </BlurContainer>
  )
}

function LoopingVideo({ uri, onReady }: { uri: string; onReady: () => void }) {
  const player = useVideoPlayer(uri, (player) => {
    player.loop = true
    player.play()
  })
  return (
    <VideoView
      player={player}
      nativeControls={false}
      contentFit="cover"
      style={StyleSheet.absoluteFill}
      onFirstFrameRender={onReady}
    />
  )
}

const styles = StyleSheet.create({
  screen: { position: 'absolute', width: fullWidth, height: '100%', alignItems: 'center', justifyContent: 'center' },
  beside: { ...StyleSheet.absoluteFill, cursor: 'auto' },
  box: { borderRadius: 15, overflow: 'hidden', backgroundColor: btnDisabled },
  select: {
    flexDirection: 'row',
    alignSelf: 'flex-end',
    gap: 8,
    marginTop: 10,
    marginRight: side,
    paddingVertical: 8,
    paddingLeft: 16,
    paddingRight: 10,
    borderRadius: 20,
    backgroundColor: black25,
  },
  selectTitle: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, fontSize: 12, color: white },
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
