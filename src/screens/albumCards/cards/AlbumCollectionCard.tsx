import { useNavigation } from '@react-navigation/native'
import { type ComponentRef, memo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { type TileAction, TileActions } from '@/components/albums/TileActionsPopover'
import { TileHint } from '@/components/albums/TileHint'
import { LineIcon } from '@/components/icons/LineIcon'
import { alertDefault, black25, DeviceMetrics, transparent } from '@/components/tokens'
import { AnimatedUploadButton } from '@/components/widgets/AnimatedUploadButton'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import { PressArea } from '@/platform/views/PressArea'
import type { useUploadsData } from '@/screens/addingContent'
import { type AlbumCard, getCorrectCardData, isProcessed } from '@/workflows/albums/albumCards'
import { CardFace } from '../CardFace'

type Uploads = ReturnType<typeof useUploadsData>

interface AlbumCollectionCardProps {
  card: AlbumCard
  /** That of the album's cards. */
  color?: string
  uploads: Uploads
  canAdd?: boolean
  /** It is about to be dragged, and can't be pressed. */
  reorderMode?: boolean
  shouldRenderOnboardingTooltip?: boolean
  onOnboardingTooltipClose?: () => void
  handleTap?: (card: AlbumCard) => void
  openEditCardModal?: (card: AlbumCard) => void
  setCardIdForRemove?: (cardId: string) => void
}

/** A card in its album. Held, it says what can be done with it. */
export const AlbumCollectionCard = memo(function AlbumCollectionCard(props: AlbumCollectionCardProps) {
  const { card, color, uploads, canAdd = false, reorderMode = false, handleTap } = props
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { bottom } = useSafeAreaInsets()
  const { CARD_WIDTH, CARD_HEIGHT } = useAlbumsLayoutSizes()
  const tile = useRef<ComponentRef<typeof View>>(null)
  const [isHeld, setIsHeld] = useState(false)
  const { metadata } = card
  const { cardItems, firstPostForCover, link } = getCorrectCardData(card)
  const upload = uploadsOf(cardItems, uploads)

  /** One that has almost left the screen is scrolled up first. */
  const hold = () =>
    tile.current?.measureInWindow((_x, y) => {
      if (y >= DeviceMetrics.window.height - CARD_HEIGHT - bottom + 40) return
      impact('heavy')
      setIsHeld(true)
    })
  const closing = (act?: () => void) => () => {
    setIsHeld(false)
    act?.()
  }
  const actions: TileAction[] = [
    {
      title: t('deleteEntry'),
      icon: <LineIcon name="bin" color={alertDefault} />,
      color: alertDefault,
      callback: closing(() => props.setCardIdForRemove?.(metadata.id)),
    },
  ]
  if (!metadata.isReserved) {
    const edit = closing(() => props.openEditCardModal?.(card))
    actions.unshift({ title: t('changeMomentCover'), icon: <LineIcon name="edit-media" />, callback: edit })
  }

  return (
    <View ref={tile} collapsable={false}>
      <PressArea
        label={cardItems.length ? `${metadata.name}, ${cardItems.length}` : metadata.name}
        disabled={reorderMode}
        style={{ width: CARD_WIDTH, height: CARD_HEIGHT, ...plain }}
        onPress={() => handleTap?.(card)}
        onLongPress={canAdd ? hold : undefined}
      >
        <CardFace
          name={metadata.name}
          color={color}
          link={link && getCachedUrl(link)}
          firstItem={firstPostForCover}
          itemCount={cardItems.length}
          isProcessed={isProcessed(card)}
          uploadText={upload && t('uploadManager.albumCount', { count: upload.count })}
        />
      </PressArea>
      {upload && (
        <View style={styles.upload}>
          <AnimatedUploadButton
            renderError={upload.status === 'failed'}
            backgroundColor={black25}
            label={t('viewerUploads')}
            onPress={() => navigation.navigate('UploadManagerScreen')}
          />
        </View>
      )}
      {isHeld && (
        <TileActions
          anchor={tile}
          isShown
          label={metadata.name}
          modalItems={actions}
          onClose={() => setIsHeld(false)}
        />
      )}
      {props.shouldRenderOnboardingTooltip && (
        <TileHint anchor={tile} text={t('foldersTooltip')} onClose={props.onOnboardingTooltipClose} />
      )}
    </View>
  )
})

/** How many items of a card are on their way, and whether one of them was given up. */
function uploadsOf(items: readonly { id: string }[], uploads: Uploads) {
  const statuses = items.flatMap(({ id }) => uploads[id] ?? [])
  if (!statuses.length) return undefined
  return { count: statuses.length, status: statuses.includes('failed') ? 'failed' : 'uploading' }
}

const plain = { borderWidth: 0, borderColor: transparent, opacity: 1 }

const styles = StyleSheet.create({ upload: { position: 'absolute', top: 5, start: 5 } })
