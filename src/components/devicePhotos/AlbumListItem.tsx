/*
 * Shows an album as a row and fetches its cover when that is not known yet. The cover is kept in
 * the list of the parent, not here: `findPicture` writes it there through `setUserAlbums`, and it
 * comes back with `item`. `firstAsset` has three states: undefined until somebody has looked, an
 * empty string where nothing was found, and otherwise the source of the picture.
 */
import type { Dispatch, SetStateAction } from 'react'
import { StyleSheet, View } from 'react-native'
import { useWhenever } from '@/components/useWhenever'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { Image } from '@/platform/views/Image'
import { CustomPressable } from '../buttons/CustomPressable'
import { Icon } from '../icons/Icon'
import { Text } from '../Text'
import { bgDefault, btnDisabled } from '../tokens'
import { customAlbums, type UserAlbum } from './useDeviceLibrary'

interface AlbumListItemProps {
  item: UserAlbum
  isSelected: boolean
  onSelect: (album: UserAlbum) => void
  /**
   * Has to be the setter of the list that `item` comes from, otherwise the cover that is found
   * never reaches this row.
   */
  setUserAlbums: Dispatch<SetStateAction<UserAlbum[]>>
}

/** An album, which looks for the picture that stands for it. */
export function AlbumListItem({ item, isSelected, onSelect, setUserAlbums }: AlbumListItemProps) {
  // Once it is known that there is no picture, none is looked for.
  useWhenever([item.firstAsset], () => {
    if (item.firstAsset === undefined) findPicture()
  })

  const findPicture = async () => {
    // Without access the cover stays undefined rather than empty, so the album does not count as
    // one without pictures.
    if (!(await requestMediaLibrary())) return
    // The recents are an entry of this app's own, so the library is asked without an album for
    // them.
    const album = item.id === customAlbums.recents ? undefined : item
    const { assets } = await photoLibrary.page({ album, mediaTypes: ['photo', 'video'], count: 1 })
    // The empty string records that the search is done. With undefined, the album would look as if
    // nobody had searched yet.
    const firstAsset = assets[0]?.thumbnail ?? ''
    // Several rows search at the same time and finish in any order. Each therefore starts from the
    // newest list and changes just its own album, or it would undo the covers that others have
    // found.
    setUserAlbums((albums) => albums.map((album) => (album.id === item.id ? { ...album, firstAsset } : album)))
  }

  return (
    <CustomPressable buttonStyle={[styles.row, isSelected && styles.selected]} onPress={() => onSelect(item)}>
      <View style={styles.picture}>
        {!!item.firstAsset && <Image source={item.firstAsset} accessibilityLabel="" style={StyleSheet.absoluteFill} />}
      </View>
      <Text numberOfLines={1} style={styles.title}>
        {item.title}
      </Text>
      {isSelected && <Icon name="checkmark" />}
    </CustomPressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    gap: 12,
    paddingHorizontal: 15,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: bgDefault,
  },
  selected: { backgroundColor: bgDefault },
  picture: { width: 40, height: 40, borderRadius: 20, overflow: 'hidden', backgroundColor: btnDisabled },
  title: { flex: 1, fontSize: 14 },
})
