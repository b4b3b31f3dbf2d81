/*
 * Opens the mini menu with different sets of entries, one row per set, plus one menu opened from a
 * text trigger. The configurations decide which callbacks a menu receives; nearly all of them just
 * close it. A single state value records which menu is open and is shared by all the buttons.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { type ItemsConfiguration, MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { Text } from '@/components/Text'
import { Example } from './Example'

export function MenusSection() {
  // Holds the name of the open menu, or undefined for none, so opening one closes another. The
  // names are the keys of menus and 'title', which must therefore not become a key there.
  const [open, setOpen] = useState<string>()
  const [isPrivateAlbum, setIsPrivateAlbum] = useState(false)
  const close = () => setOpen(undefined)

  // Shared by the six kinds of item below, which differ in itemType alone.
  const post: ItemsConfiguration = {
    typeOfEnterExitAnimation: MiniMenuAnimations.RIGHT_CORNER,
    editCaptionCallback: close,
    onMagicWandCallback: close,
    editJournalCallback: close,
    editMeasurementCallback: close,
    editDateCallback: close,
    editLocationCallback: close,
    editKeywordsCallback: close,
    editBirthdayCallback: close,
    editAudioCallback: close,
    downloadOriginalCallback: close,
    copyToAlbumCallback: close,
    deleteCallback: close,
  }
  const album: ItemsConfiguration = {
    inviteCallback: close,
    newPromptCallback: close,
    searchPromptsCallback: close,
    filterCallback: close,
    isFilterDotVisible: true,
    reorganizeCallback: close,
    // Changes the state instead of calling close; the new value goes back to the menu through
    // isPrivateAlbum.
    changePublicity: () => setIsPrivateAlbum(!isPrivateAlbum),
    isPrivateAlbum,
    deleteCallback: close,
    isAlbumDelete: true,
  }
  // Gathers callbacks that neither post nor album has, with one entry passed as disabled.
  const others: ItemsConfiguration = {
    chooseNewImageCallback: close,
    addMediaCallback: close,
    editCardContentCallback: close,
    swapImageCallBack: close,
    editImageCallback: close,
    addToAnAlbumCallback: close,
    removeFromTimelineCallback: close,
    editEntryCallback: close,
    copyToTimeLineCallback: close,
    copyToTimeLineCallbackDisable: true,
    sendLoveCallback: close,
    onMultipleDelete: close,
    retryAllCallback: close,
    cancelAllCallback: close,
    hideCallback: close,
    revealCallback: close,
  }
  // Each kind becomes a copy of post with its type, so 'photo' maps to { ...post, itemType:
  // 'photo' }. With album and the rest that makes eight rows.
  const menus: Record<string, ItemsConfiguration> = {
    ...Object.fromEntries(
      ['photo', 'video', 'audio', 'journal', 'measurement', 'birthday'].map((itemType) => [
        itemType,
        { ...post, itemType },
      ]),
    ),
    album,
    'all others': others,
  }

  return (
    <Example name="MiniMenuButton">
      {Object.entries(menus).map(([name, itemsConfiguration]) => (
        <View key={name} style={styles.row}>
          <Text>{name}</Text>
          <MiniMenuButton
            modalState={open === name}
            setModalState={(isOpen) => setOpen(isOpen ? name : undefined)}
            itemsConfiguration={itemsConfiguration}
          />
        </View>
      ))}
      <MiniMenuButton
        modalState={open === 'title'}
        setModalState={(isOpen) => setOpen(isOpen ? 'title' : undefined)}
        itemsConfiguration={album}
        customTrigger={<Text>album, at its title</Text>}
      />
    </Example>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
})
