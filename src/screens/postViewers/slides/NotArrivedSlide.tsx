/*
 * Fills a viewer page with a large notice where the photo or video would be. The whole page is
 * pressable and calls `tap`; in content-only mode the background changes and the caption goes,
 * while the notice stays.
 */
import { memo } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { CaptionViewMode } from '@/components/postSheets/CaptionViewMode'
import { bgDefault, white } from '@/components/tokens'
import type { FileKind } from '@/components/useMissingFile'
import { NotArrived } from '@/components/widgets/NotArrived'
import type { MediaSlideProps } from './PhotoSlide'

/**
 * Taken from the props of the other slides, so a viewer can treat them alike. The upload props are
 * left out, since no status corner is drawn here.
 */
interface NotArrivedSlideProps
  extends Pick<MediaSlideProps, 'route' | 'isFocused' | 'isOnlyContentMode' | 'openModal' | 'tap'> {
  kind: FileKind
}

/** The page of a post whose file is only with whoever has sent it. */
export const NotArrivedSlide = memo(function NotArrivedSlide(props: NotArrivedSlideProps) {
  const { kind, route, isFocused, isOnlyContentMode, openModal, tap } = props
  const { caption, albumTitle, albumImage } = route.params
  return (
    <Pressable tabIndex={-1} accessible={false} style={[styles.page, isOnlyContentMode && styles.alone]} onPress={tap}>
      <NotArrived kind={kind} isLarge />
      {isFocused && !isOnlyContentMode && (
        <CaptionViewMode openModal={openModal} caption={caption} albumTitle={albumTitle} albumImage={albumImage} />
      )}
    </Pressable>
  )
})

/**
 * `alone` comes after `page` in the style list, so its background wins.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: bgDefault, cursor: 'auto' },
  alone: { backgroundColor: white },
})
