/*
 * Lists albums as sections that unfold onto their cards. Outside a search, opening one closes the
 * others and scrolls its header to the top; in a search all start open and fold independently. The
 * open ids are set up on mount alone, so a parent that passes other results has to remount this
 * with a new key.
 */
import { type ComponentRef, useRef, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { AlbumToCopyTo } from './albumsToCopyTo'
import { CopyToAlbumSection } from './CopyToAlbumSection'

interface CopyToAlbumAccordionProps {
  categories: readonly AlbumToCopyTo[]
  /** What was found is open at once. */
  isSearch: boolean
}

const COPY_TO_ALBUM_SECTION_HEIGHT = 74
const COPY_TO_ALBUM_SECTION_GAP = 10
const step = COPY_TO_ALBUM_SECTION_HEIGHT + COPY_TO_ALBUM_SECTION_GAP

/** Albums that open onto their cards, one at a time. */
export function CopyToAlbumAccordion({ categories, isSearch }: CopyToAlbumAccordionProps) {
  const { bottom } = useSafeAreaInsets()
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const [open, setOpen] = useState(() => (isSearch ? categories.map(({ album }) => album.id) : []))

  const toggle = (id: string, index: number) => {
    if (open.includes(id)) return setOpen(open.filter((each) => each !== id))
    setOpen(isSearch ? [...open, id] : [id])
    // The first album needs no scrolling, and in a search the heights of open sections above are
    // not known here.
    if (!isSearch && index > 0) {
      // The offset holds once the sections above are folded, hence the delay. For index 3 it is 10
      // + 84 * 3 = 262. The list may be gone by then, which the optional call allows for.
      setTimeout(() => scroller.current?.scrollTo({ y: COPY_TO_ALBUM_SECTION_GAP + step * index }), untilOthersClose)
    }
  }

  return (
    <ScrollView
      ref={scroller}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + 10 }]}
    >
      {categories.map(({ album, cards }, index) => (
        <CopyToAlbumSection
          key={album.id}
          album={album}
          cards={cards}
          isSearch={isSearch}
          isOpen={open.includes(album.id)}
          height={COPY_TO_ALBUM_SECTION_HEIGHT}
          gap={COPY_TO_ALBUM_SECTION_GAP}
          onToggle={() => toggle(album.id, index)}
        />
      ))}
    </ScrollView>
  )
}

const untilOthersClose = 100

const styles = StyleSheet.create({ content: { paddingTop: 10, paddingHorizontal: 15 } })
