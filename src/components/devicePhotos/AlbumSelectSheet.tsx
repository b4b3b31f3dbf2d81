/*
 * Lists the albums to choose from, either in one run or in groups that fold. Each row looks for
 * its own cover and reports it through `setUserAlbums`; an album that turns out to have none gets
 * an empty `firstAsset` and is filtered out at the next render. The sheet thus shrinks while it is
 * open, and choosing is left to `onSelect`.
 */
import { type Dispatch, type SetStateAction, useState } from 'react'
import { FlatList, ScrollView, StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { ArrowChevron } from '../icons/ArrowChevron'
import { Text } from '../Text'
import { Preloader } from '../widgets/Preloader'
import { AlbumListItem } from './AlbumListItem'
import { LimitedMediaTip } from './LimitedMediaTip'
import type { UserAlbum } from './useDeviceLibrary'

interface AlbumSelectSheetProps {
  albums: UserAlbum[]
  selectedAlbum: UserAlbum
  onSelect: (album: UserAlbum) => void
  /**
   * Goes on to the rows, which store their covers with it. Without that, empty albums would never
   * leave.
   */
  setUserAlbums: Dispatch<SetStateAction<UserAlbum[]>>
  /** The device has not answered yet: nobody is told then that albums are hidden. */
  isLoading?: boolean
  /** Takes the place of `albums` where they come in groups. */
  sections?: { title: string; content: UserAlbum[] }[]
}

/** The albums of the device, as the content of a sheet. Empty ones leave as soon as that turns out. */
export function AlbumSelectSheet(props: AlbumSelectSheetProps) {
  const { albums, selectedAlbum, onSelect, setUserAlbums, isLoading, sections } = props
  const { t } = useTranslation()
  const filled = withContent(albums)
  // Serves both the groups and the plain list. The key matters for the groups, where the rows are
  // mapped directly.
  const renderAlbum = (item: UserAlbum) => (
    <AlbumListItem
      key={item.id}
      item={item}
      isSelected={item.id === selectedAlbum.id}
      onSelect={onSelect}
      setUserAlbums={setUserAlbums}
    />
  )

  // The order of the cases counts. Groups win over `albums`, and albums that are already there
  // show even while more are loading. The preloader comes before the tip, so the tip appears only
  // once loading is over and nothing is left to show.
  return (
    <View style={styles.sheet}>
      <Text role="heading" variant="semiBold16" style={styles.title}>
        {t('contentPickerAlbumSelectTitle')}
      </Text>
      {sections?.length ? (
        <ScrollView>
          {sections.map(({ title, content }) => (
            <Section key={title} title={title}>
              {withContent(content).map(renderAlbum)}
            </Section>
          ))}
        </ScrollView>
      ) : filled.length ? (
        <FlatList data={filled} keyExtractor={({ id }) => id} renderItem={({ item }) => renderAlbum(item)} />
      ) : isLoading ? (
        <Preloader showPreloader isConfined />
      ) : (
        <LimitedMediaTip />
      )}
    </View>
  )
}

/**
 * Compares with the empty string alone. An undefined cover has not been looked for yet, and its
 * row must be drawn, since it is the row that does the looking.
 */
const withContent = (albums: UserAlbum[]) => albums.filter(({ firstAsset }) => firstAsset !== '')

/**
 * A group with a title that folds its albums away. Closed, it does not render its rows at all, so
 * those whose covers are still unknown start their search only when it is opened again.
 */
function Section({ title, children }: React.PropsWithChildren<{ title: string }>) {
  const [isOpen, setIsOpen] = useState(true)
  return (
    <>
      <CustomPressable aria-expanded={isOpen} buttonStyle={styles.section} onPress={() => setIsOpen(!isOpen)}>
        <Text variant="semiBold14">{title}</Text>
        <View style={isOpen && styles.turned}>
          <ArrowChevron width={28} height={28} />
        </View>
      </CustomPressable>
      {isOpen && children}
    </>
  )
}

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  title: { textAlign: 'center', marginBottom: 15 },
  section: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 15, paddingVertical: 8 },
  turned: { transform: [{ rotate: '180deg' }] },
})
