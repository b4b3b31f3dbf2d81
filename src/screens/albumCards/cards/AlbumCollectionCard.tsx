/*
 * Shows one card of an album and, after a long press, its menu. The face is built by drawFace and
 * serves three places: alone while reordering, inside the press area, and as the lifted copy over
 * the open menu. The state of the uploads is reduced by uploadsOf to a count and a status, which
 * feed the text on the face and the button in its corner. The menu closes itself before it calls
 * the parent's callbacks, which do the editing and removing.
 */
import { type ComponentRef, memo, type ReactNode, type RefObject, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { rootNavigate } from '@/bridge/navigation'
import { SUB_HEADER_HEIGHT, SUB_HEADER_MARGIN_T, useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { type TileAction, TileActions } from '@/components/albums/TileActionsPopover'
import { TileHint } from '@/components/albums/TileHint'
import { LineIcon } from '@/components/icons/LineIcon'
import { alertDefault, black25, DeviceMetrics, ELEMENTS_DIMENSIONS, transparent } from '@/components/tokens'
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
  /**
   * Without it a long press does nothing and the menu cannot be opened.
   */
  canAdd?: boolean
  /** It is about to be dragged: whoever does that says what it is. */
  reorderMode?: boolean
  shouldRenderOnboardingTooltip?: boolean
  onOnboardingTooltipClose?: () => void
  handleTap?: (card: AlbumCard) => void
  openEditCardModal?: (card: AlbumCard) => void
  setCardIdForRemove?: (cardId: string) => void
}

/** A card in its album. Held, it says what can be done with it. */
export const AlbumCollectionCard = memo(function AlbumCollectionCard(props: AlbumCollectionCardProps) {
  // Being memoised, the card is drawn again only when a prop changes by identity, so the parent
  // has to pass stable callbacks and a stable uploads object.
  const { card, color, uploads, canAdd = false, reorderMode = false, handleTap } = props
  const { t } = useTranslation()
  const { CARD_WIDTH, CARD_HEIGHT } = useAlbumsLayoutSizes()
  const { bottom } = useSafeAreaInsets()
  const tile = useRef<ComponentRef<typeof View>>(null)
  /** The card whose menu is open. The list uses its rows again for others. */
  const [heldId, setHeldId] = useState<string>()
  const { id, name } = card.metadata
  const { cardItems, firstPostForCover, link } = getCorrectCardData(card)
  const upload = uploadsOf(cardItems, uploads)

  /** One that has almost left the screen is scrolled up first. */
  const hold = () =>
    tile.current?.measureInWindow((_x, y) => {
      // In a window of 800 with a card height of 200 and an inset of 34 the limit is 800 - 200 -
      // 34 + 40 = 606. A card whose top is at 605 opens its menu; at 606 or further down the hold
      // ends here, without a vibration.
      if (y >= DeviceMetrics.window.height - CARD_HEIGHT - bottom + 40) return
      impact('heavy')
      setHeldId(id)
    })

  // Only the lifted copy is drawn with isEditOpened. Without uploads the text is undefined, which
  // lets the face show its count and spinner.
  const drawFace = (isEditOpened = false) => (
    <CardFace
      name={name}
      color={color}
      link={link && getCachedUrl(link)}
      firstItem={firstPostForCover}
      itemCount={cardItems.length}
      isProcessed={isProcessed(card)}
      uploadText={upload && t('uploadManager.albumCount', { count: upload.count })}
      isEditOpened={isEditOpened}
    />
  )
  // Stands after the last hook, so a card may switch to reordering and back without changing the
  // order of hooks.
  if (reorderMode) return drawFace()

  // Gives nothing when the card has no uploads. The copy in the menu is drawn without a press
  // handler, the one on the card leads to the upload screen.
  const drawUpload = (onPress?: () => void) =>
    upload && (
      <View style={styles.upload}>
        <AnimatedUploadButton
          renderError={upload.status === 'failed'}
          backgroundColor={black25}
          label={t('viewerUploads')}
          onPress={onPress}
        />
      </View>
    )

  // The outer view must not be collapsed, because hold measures it and both the menu and the hint
  // are anchored to it. The upload button lies beside the press area, not inside it, so it has its
  // own press.
  return (
    <View ref={tile} collapsable={false}>
      <PressArea
        label={cardItems.length ? `${name}, ${cardItems.length}` : name}
        style={{ width: CARD_WIDTH, height: CARD_HEIGHT, ...plain }}
        onPress={() => handleTap?.(card)}
        onLongPress={canAdd ? hold : undefined}
      >
        {drawFace()}
      </PressArea>
      {drawUpload(() => rootNavigate('UploadManagerScreen'))}
      {heldId === id && (
        <CardActions {...props} anchor={tile} onClose={() => setHeldId(undefined)}>
          {drawFace(true)}
          {drawUpload()}
        </CardActions>
      )}
      {props.shouldRenderOnboardingTooltip && (
        <TileHint anchor={tile} text={t('foldersTooltip')} onClose={props.onOnboardingTooltipClose} />
      )}
    </View>
  )
})

/**
 * Extends the card's props because the card passes all of its own on to the menu.
 */
interface CardActionsProps extends AlbumCollectionCardProps {
  /** What the card looks like while they are there. */
  children: ReactNode
  anchor: RefObject<ComponentRef<typeof View> | null>
  onClose: () => void
}

function CardActions(props: CardActionsProps) {
  const { card, children, anchor, onClose, openEditCardModal, setCardIdForRemove } = props
  const { t } = useTranslation()
  const { top } = useSafeAreaInsets()
  const { id, name, isReserved } = card.metadata
  // Only builds the callback. When it is pressed the menu goes first, so the editor or the
  // question about deleting does not open underneath it.
  const closing = (act: () => void) => () => {
    onClose()
    act()
  }
  const edit: TileAction = {
    title: t('changeMomentCover'),
    icon: <LineIcon name="edit-media" />,
    callback: closing(() => openEditCardModal?.(card)),
  }
  // Nothing is deleted here: the id goes to the parent, which asks first.
  const remove: TileAction = {
    title: t('deleteEntry'),
    icon: <LineIcon name="bin" color={alertDefault} />,
    color: alertDefault,
    callback: closing(() => setCardIdForRemove?.(id)),
  }
  // A reserved card can be removed but not edited.
  const modalItems = isReserved ? [remove] : [edit, remove]
  return (
    <TileActions
      anchor={anchor}
      isShown
      lifted={children}
      within={{ top: top + aboveCards, bottom: DeviceMetrics.window.height }}
      label={name}
      modalItems={modalItems}
      onClose={onClose}
    />
  )
}

/**
 * The height of both header rows with the margin between. The top inset is added where this is
 * used, since only a hook knows it.
 */
const aboveCards = ELEMENTS_DIMENSIONS.headerHeight + SUB_HEADER_MARGIN_T + SUB_HEADER_HEIGHT

/** How many items of a card are on their way, and whether one of them was given up. */
function uploadsOf(items: readonly { id: string }[], uploads: Uploads) {
  // Items without an upload add nothing to the list. Of three items with one uploading, one failed
  // and one without a status, the result is a count of 2 and failed.
  const statuses = items.flatMap(({ id }) => uploads[id] ?? [])
  // No object at all instead of a count of 0, as the callers test only whether there is one.
  if (!statuses.length) return undefined
  return { count: statuses.length, status: statuses.includes('failed') ? 'failed' : 'uploading' }
}

const plain = { borderWidth: 0, borderColor: transparent, opacity: 1 }

/**
 * The same corner as the count mark of the face, which is hidden as long as there is a text about
 * uploads.
 */
const styles = StyleSheet.create({ upload: { position: 'absolute', top: 5, start: 5 } })
