import type { Dispatch, SetStateAction } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { Text } from '../Text'
import { AlbumListItem } from './AlbumListItem'
import { LimitedMediaTip } from './LimitedMediaTip'
import type { UserAlbum } from './useDeviceLibrary'

interface AlbumSelectSheetProps {
  albums: UserAlbum[]
  selectedAlbum: UserAlbum
  onSelect: (album: UserAlbum) => void
  setUserAlbums: Dispatch<SetStateAction<UserAlbum[]>>
}

/** The albums of the device, as the content of a sheet. Empty ones leave as soon as that turns out. */
export function AlbumSelectSheet({ albums, selectedAlbum, onSelect, setUserAlbums }: AlbumSelectSheetProps) {
  const { t } = useTranslation()
  const filled = albums.filter(({ firstAsset }) => firstAsset !== '')

  return (
    <View style={styles.sheet}>
      <Text role="heading" variant="semiBold16" style={styles.title}>
        {t('contentPickerAlbumSelectTitle')}
      </Text>
      {filled.length ? (
        <FlatList
          data={filled}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => (
            <AlbumListItem
              item={item}
              isSelected={item.id === selectedAlbum.id}
              onSelect={onSelect}
              setUserAlbums={setUserAlbums}
            />
          )}
        />
      ) : (
        <LimitedMediaTip />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  title: { textAlign: 'center', marginBottom: 15 },
})
