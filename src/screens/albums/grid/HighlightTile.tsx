/*
 * Shows a recently added entry as a square tile and opens the gallery of its card, focused on that
 * entry. Audio, and a journal without media, get a drawing; the rest get a picture under a dark
 * shade. The picture starts with the address from pictureOf and falls back to pictureInstead,
 * either when loading fails or at once for a video that is still only on the device.
 */
import { useNavigation } from '@react-navigation/native'
import { memo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { JournalArt } from '@/components/art/posts/JournalArt'
import { SingingBirdWithShadow } from '@/components/art/posts/SingingBird'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import {
  audioTileBg,
  black20,
  DeviceMetrics,
  journalTileBg,
  onPhoto,
  txtIcnDefault,
  txtMute,
} from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { Picture } from '@/platform/views/Picture'
import { kindOf, type RecentlyAddedEntry, StateHelper, store } from '@/store'
import { pictureInstead, pictureOf } from './highlights'

/**
 * Worked out once, when the module loads, so the styles below can use it. A window 375 wide gives
 * tiles of 120.
 */
const side = 0.32 * DeviceMetrics.window.width

/** Something that was added to a card, under the name of that card. */
export const HighlightTile = memo(function HighlightTile({ itemData }: { itemData: RecentlyAddedEntry }) {
  const { id, albumCollection: card, media } = itemData
  const navigation = useNavigation()
  const [picture, replace] = useHighlightPicture(itemData)
  const kind = kindOf(itemData.type)
  // A journal with media counts as a picture, so only one without media gets the drawing and the
  // journal colour.
  const isWritten = kind === 'audio' || (kind === 'journal' && !media)

  const open = () => {
    // Set before navigating, so the albums tab already matches the branch of the opened card.
    StateHelper.setIn(['activeAlbumsTab'], branchOf(card.albumId))
    navigation.navigate('MomentsViewModeGallery', {
      categoryName: card.name,
      albumId: card.id,
      title: card.name,
      color: card.album.colorCode,
      promptImageLink: card.coverUrl,
      isReserved: card.isReserved,
      categoryId: card.albumId,
      idToFocus: id,
      isHighLight: true,
    })
  }

  return (
    <CustomPressable
      pressedOpacity={0.7}
      buttonStyle={[styles.tile, kind === 'audio' && styles.audio, isWritten && kind === 'journal' && styles.journal]}
      onPress={open}
    >
      {isWritten ? (
        <View style={styles.drawing}>
          {kind === 'audio' ? (
            <SingingBirdWithShadow width={side / 2.25} height={side / 2.25} />
          ) : (
            <JournalArt width={side / 2.25} height={side / 2.25} />
          )}
        </View>
      ) : (
        <View style={StyleSheet.absoluteFill}>
          {!!picture && <Picture address={picture} onError={replace} />}
          <View style={[StyleSheet.absoluteFill, styles.shade]} />
        </View>
      )}
      <Text variant="semiBold14" numberOfLines={isWritten ? 2 : 3} style={[styles.name, !isWritten && onPhoto]}>
        {card.name}
      </Text>
    </CustomPressable>
  )
})

/** The part of the album tree that holds an album. */
function branchOf(albumId: string) {
  // Falls to 'brisvale' also while albumsData is not loaded or no timeline is chosen, since the
  // lookup then ends in undefined.
  const { albumsData, timelineId } = store.getState()
  return albumsData?.[timelineId ?? '']?.custom?.[albumId] ? 'custom' : 'brisvale'
}

function useHighlightPicture(item: RecentlyAddedEntry) {
  // Kept together with its item. When the tile is given another entry, the comparison in the
  // return fails and the old address is not shown for the new one.
  const [replacement, setReplacement] = useState<{ of: RecentlyAddedEntry; address: string }>()
  const first = pictureOf(item)
  // Without a file_path, pictureOf gives the local_path of anything but a video. An empty address
  // beside a local_path therefore means a video whose thumbnail has yet to be made.
  const isVideoToCome = !first && !!item.media?.local_path

  const replace = async () => {
    // A replacement that fails to load calls this again through onError. The check stops it there,
    // as otherwise the same address would be set over and over.
    if (replacement?.of !== item) setReplacement({ of: item, address: await pictureInstead(item) })
  }
  // Once for each item.
  useWhenever([item, isVideoToCome], () => {
    // With an empty address no Picture is rendered, so no onError would ever ask for the
    // thumbnail. It has to be started here.
    if (isVideoToCome) replace()
  })

  return [replacement?.of === item ? replacement.address : first, replace] as const
}

const styles = StyleSheet.create({
  tile: {
    width: side,
    height: side,
    alignItems: 'flex-start',
    justifyContent: 'flex-end',
    margin: 5,
    padding: 10,
    borderRadius: 10,
    backgroundColor: txtMute,
    overflow: 'hidden',
  },
  audio: { backgroundColor: audioTileBg },
  journal: { backgroundColor: journalTileBg },
  drawing: { position: 'absolute', top: side / 8, width: side, alignItems: 'center' },
  shade: { backgroundColor: black20 },
  name: { color: txtIcnDefault },
})
