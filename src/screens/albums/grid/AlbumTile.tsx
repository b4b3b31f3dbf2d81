/*
 * Draws one album of the grid and handles what a finger does to it. A tap opens the album, and a
 * long press measures the tile and opens a menu from which it can be deleted, if the parent allows
 * that. The same content is drawn in the pressable tile, in the copy that the menu lifts and in
 * the plain tile for dragging. Menu and hint both take the tile's ref as their anchor.
 */
import { useNavigation } from '@react-navigation/native'
import { type ComponentRef, memo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { TAB_SWITCHER_HEIGHT, useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { TileActions } from '@/components/albums/TileActionsPopover'
import { TileHint } from '@/components/albums/TileHint'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { Text } from '@/components/Text'
import { alertDefault, DeviceMetrics, ELEMENTS_DIMENSIONS, foldersDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import { Picture } from '@/platform/views/Picture'
import { type AlbumSummary, StateHelper } from '@/store'
import { albumParams } from '@/workflows/albums/albumSummaries'
import { AlbumFillProgress } from './AlbumFillProgress'

interface AlbumTileProps {
  album: AlbumSummary
  /** Its place in the grid. */
  index?: number
  /** It is about to be dragged: whoever does that says what it is. */
  reorderMode?: boolean
  /**
   * Without it a long press has no handler.
   */
  canDelete?: boolean
  onDelete?: (albumId: string) => void
  showFtueTooltip?: boolean
  handleFtueTooltipClose?: () => void
}

/** An album of the Timeline: its colour, its cover, its name, and how full it is. */
export const AlbumTile = memo(function AlbumTile(props: AlbumTileProps) {
  const { album, index = 0, reorderMode = false, canDelete = false, onDelete } = props
  const { showFtueTooltip = false, handleFtueTooltipClose } = props
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { top, bottom } = useSafeAreaInsets()
  const { ALBUM_ITEM_SIZE, CARD_HEIGHT } = useAlbumsLayoutSizes()
  // Serves to measure the tile before the menu opens, and as the anchor of menu and hint.
  const tile = useRef<ComponentRef<typeof View>>(null)
  /** The album whose menu is open. The list uses its rows again for others. */
  const [heldId, setHeldId] = useState<string>()
  /** The album's own picture fills the tile; one from the library lies on its colour. */
  const own = album.customCover?.file_path
  const counters = `${album.filled_album_collections} / ${album.total_album_collections}`
  // Read out in place of the tile's content, for example "Summer, 3 / 12, Private"; the filter
  // drops the last part for a public album.
  const label = [album.name, counters, !album.isPublic && t('Private')].filter(Boolean).join(', ')

  // The flag is set in the store first, and the navigation follows in a later task. Both cover
  // fields are written after the spread, so they win over what albumParams gives, and they are
  // null rather than undefined when there is no such cover.
  const open = () => {
    StateHelper.setIn(['isFolder'], true)
    setTimeout(() =>
      navigation.navigate('AlbumCollections', {
        ...albumParams(album),
        coverLink: album.customCover?.file_path ?? null,
        coverId: album.cover?.id ?? null,
      }),
    )
  }

  /** One that has almost left the screen is scrolled up first. */
  const hold = () =>
    tile.current?.measureInWindow((_x, y) => {
      // With a window 800 high, a card of 200 and a bottom inset of 34, the limit is 800 - 200 -
      // 34 + 10 = 576. A tile whose top lies there or lower gets neither the menu nor the haptic
      // impact.
      if (y >= DeviceMetrics.window.height - CARD_HEIGHT - bottom + 10) return
      impact('heavy')
      setHeldId(album.id)
    })

  // The menu is closed before the parent hears of the deletion, so it does not stay open over a
  // row that is about to go.
  const remove = () => {
    setHeldId(undefined)
    onDelete?.(album.id)
  }

  // Shared by the pressable and the plain tile, so the lifted copy looks the same as the one
  // beneath it. An album without a colour gets the default one.
  const ground = [styles.tile, { height: ALBUM_ITEM_SIZE, backgroundColor: album.color?.colorCode ?? foldersDefault }]
  // The order is the order of drawing: own picture, progress, then the layer with the library's
  // cover and the name, then the lock. That layer is absolute, so the progress bar takes no room
  // from the name.
  const content = (
    <>
      {own && <Picture address={getCachedUrl(own)} />}
      <AlbumFillProgress
        filledCount={album.filled_album_collections}
        totalCount={album.total_album_collections}
        cardSize={ALBUM_ITEM_SIZE}
      />
      <View style={StyleSheet.absoluteFill}>
        {!own && !!album.coverUrl && <LibraryCover address={album.coverUrl} />}
        <Text
          variant="semiBold14"
          numberOfLines={album.isPublic ? 2 : 3} // its lines are shorter beside the lock
          style={[styles.name, !album.isPublic && styles.besideLock]}
        >
          {album.name}
        </Text>
      </View>
      {!album.isPublic && (
        <View style={styles.lock}>
          <LineIcon name="lock" size={20} />
        </View>
      )}
    </>
  )
  // The tile without any press handling, for the menu to lift and for dragging.
  const picture = <View style={ground}>{content}</View>
  const place = [styles.place, { width: ALBUM_ITEM_SIZE }]
  // Must stay below all the hooks, so that a mounted tile can change its mode. In this mode there
  // are no column margins, no presses, no menu and no hint.
  if (reorderMode) return <View style={place}>{picture}</View>

  // An odd index stands in the right column and takes the narrower margin. The outer view must not
  // be collapsed, or on Android there might be no native view to measure.
  return (
    <View ref={tile} collapsable={false} style={[place, index % 2 ? styles.right : styles.left]}>
      <CustomPressable
        aria-label={label}
        pressedOpacity={0.7}
        buttonStyle={ground}
        onPress={open}
        onLongPress={canDelete ? hold : undefined}
      >
        {content}
      </CustomPressable>
      {heldId === album.id && (
        <TileActions
          anchor={tile}
          isShown
          lifted={picture}
          within={{
            top: top + ELEMENTS_DIMENSIONS.headerHeight + TAB_SWITCHER_HEIGHT,
            bottom: DeviceMetrics.window.height - DeviceMetrics.bottomNavHeight - bottom,
          }}
          label={album.name}
          modalItems={[
            {
              title: t('deleteEntry'),
              icon: <LineIcon name="bin" color={alertDefault} />,
              color: alertDefault,
              callback: remove,
            },
          ]}
          onClose={() => setHeldId(undefined)}
        />
      )}
      {showFtueTooltip && <TileHint anchor={tile} text={t('albumsTooltip')} onClose={handleFtueTooltipClose} />}
    </View>
  )
})

/** It gives way to a name of two lines. */
function LibraryCover({ address }: { address: string }) {
  // With a tile of 160 and a cover size of 100, an address that contains "http" gives a side of 70
  // that starts 30 from the top, and any other gives a side of 100 centred by (160 - 100) / 2 =
  // 30.
  const { ALBUM_ITEM_SIZE, ALBUM_COVER_SIZE } = useAlbumsLayoutSizes()
  const isRemote = address.includes('http')
  const side = isRemote ? ALBUM_COVER_SIZE - 30 : ALBUM_COVER_SIZE
  const marginTop = isRemote ? 30 : (ALBUM_ITEM_SIZE - side) / 2
  return (
    <View style={[styles.libraryCover, { width: side, height: side, marginTop }]}>
      <Picture address={getCachedUrl(address)} fit="contain" />
    </View>
  )
}

/**
 * The cover may shrink and the name may not, so a long name keeps its height; its automatic top
 * margin pushes it to the bottom. The lock is 20 wide and 15 from the edge, 35 in all, so a margin
 * of 40 keeps the name clear of it.
 */
const styles = StyleSheet.create({
  place: { marginBottom: 10 },
  left: { marginLeft: 15 },
  right: { marginLeft: 5 },
  tile: { justifyContent: 'flex-start', alignItems: 'stretch', borderRadius: 16, overflow: 'hidden' },
  libraryCover: { alignSelf: 'center', flexShrink: 1 },
  name: { flexShrink: 0, marginTop: 'auto', marginStart: 10, marginEnd: 20, marginBottom: 15 },
  besideLock: { marginEnd: 40 },
  lock: { position: 'absolute', end: 15, bottom: 15 },
})
