/*
 * Picks the component that shows one item of a card and hands it the props it needs. The hooks run
 * first, whatever the type; then a missing file takes precedence over the type. What the kinds
 * share is gathered in `common`, and what only photos and videos take in `status`. The component
 * is memoized, so a parent that renders again leaves a page alone as long as its props stay the
 * same.
 */
import { memo, useMemo } from 'react'
import { CaptionViewMode } from '@/components/postSheets/CaptionViewMode'
import { useMissingFile } from '@/components/useMissingFile'
import { AudioNoteView } from '@/screens/postEditors'
import type { AccountSubject, CardContentItem } from '@/store'
import { JournalView } from '../slides/JournalView'
import { NotArrivedSlide } from '../slides/NotArrivedSlide'
import { PhotoSlide } from '../slides/PhotoSlide'
import { VideoSlide } from '../slides/VideoSlide'
import { useLink } from '../useLink'

interface GallerySlideProps {
  item: CardContentItem
  isFocused: boolean
  /** Only the page in view and its neighbours hold a video player. */
  shouldRenderVideoComponent: boolean
  isOnlyContentMode: boolean
  loadingIMGLY: boolean
  subjectData?: AccountSubject
  /** The card's name and cover. */
  brisvaleTitle: string
  brisvaleImageLink?: string | null
  uploadStatus?: 'uploading' | 'failed'
  openModal: () => void
  tap: () => void
  onUploadIconPress: () => void
}

/** An item of a card as the page of its kind. */
export const GallerySlide = memo(function GallerySlide(props: GallerySlideProps) {
  const { item, isFocused, isOnlyContentMode, subjectData, openModal, tap } = props
  const { brisvaleTitle: albumTitle, brisvaleImageLink: albumImage, uploadStatus, onUploadIconPress } = props
  const link = useLink(item.media ?? undefined)
  const missing = useMissingFile(item.media, { type: item.type, upload: uploadStatus })

  // The slides take their data in the shape of a route. Memoizing keeps the object the same while
  // the item, link, name and cover do.
  const route = useMemo(() => {
    const { journalText: content } = item
    return { params: { ...item, link, content, albumTitle, albumImage: albumImage ?? undefined } }
  }, [item, link, albumTitle, albumImage])

  const common = { route, isFocused, isOnlyContentMode, tap }
  // Compressing counts as finished once there is at least one size; an empty list or no media
  // gives false.
  const status = { isCompressingFinished: !!item.media?.mediaSizes.length, uploadStatus, onUploadIconPress }

  // This return has to stay below the hooks, whose number may not change between renders.
  if (missing) return <NotArrivedSlide {...common} kind={missing} openModal={openModal} />

  switch (item.type) {
    case 'brisvale:photo':
      return <PhotoSlide {...common} {...status} openModal={openModal} />
    case 'brisvale:video':
      return (
        <VideoSlide
          {...common}
          {...status}
          openModal={openModal}
          loadingIMGLY={props.loadingIMGLY}
          copyToAlbum={false}
          shouldRenderVideoComponent={props.shouldRenderVideoComponent}
        />
      )
    case 'brisvale:journal':
      return <JournalView {...common} />
    case 'brisvale:audio':
      return (
        <AudioNoteView {...common} subjectData={subjectData}>
          <CaptionViewMode
            openModal={openModal}
            caption={item.caption}
            albumTitle={albumTitle}
            albumImage={albumImage}
          />
        </AudioNoteView>
      )
    default:
      // A type without a case of its own fails to compile here.
      item.type satisfies never
      return null // a newer version of the app knows what it is
  }
})
