/*
 * Chooses the slide that shows a post, by its type and by whether its file is there. The hooks
 * first work out the link and the state of the file, which then go into one route object and a few
 * groups of props shared by the slides. A missing file takes precedence over the type.
 */
import { memo, useMemo } from 'react'
import type { SharedValue } from 'react-native-reanimated'
import { CaptionViewMode } from '@/components/postSheets/CaptionViewMode'
import { useMissingFile } from '@/components/useMissingFile'
import { AudioNoteView, MeasurementView } from '@/screens/postEditors'
import type { AccountSubject, TimelinePost } from '@/store'
import { JournalView } from '../slides/JournalView'
import { NotArrivedSlide } from '../slides/NotArrivedSlide'
import { PhotoSlide } from '../slides/PhotoSlide'
import { VideoSlide } from '../slides/VideoSlide'
import { useLink } from '../useLink'
import { BirthdayPage } from './BirthdayPage'

interface TimelineGalleryPageProps {
  item: TimelinePost
  index: number
  isFocused: boolean
  /** Only the page in view and its neighbours hold a video player. */
  shouldRenderVideoComponent: boolean
  isOnlyContentMode: boolean
  /** The page that is to be shared as a picture, -1 for none. */
  indexOfCustomShare: number
  onCustomShare: (picture?: string) => void
  loadingIMGLY: boolean
  copyToAlbum: boolean
  /** The upper edge of the footer. */
  scaleViewSharedValue: SharedValue<number>
  /**
   * May be absent, so the slides that receive it have to cope without a subject.
   */
  subjectData?: AccountSubject
  uploadStatus?: 'uploading' | 'failed'
  openModal: () => void
  tap: () => void
  onUploadIconPress: () => void
}

/** A post as the page of its kind. */
export const TimelineGalleryPage = memo(function TimelineGalleryPage(props: TimelineGalleryPageProps) {
  const { item, index, isFocused, isOnlyContentMode, subjectData, openModal, tap } = props
  const { indexOfCustomShare, onCustomShare, uploadStatus, onUploadIconPress } = props
  // Only the first file is shown. A post without media leaves `file` undefined, which the lines
  // below allow for.
  const [file] = item.media
  const link = useLink(file)
  const missing = useMissingFile(file, { type: item.type, upload: uploadStatus })

  // Memoized so that a render for other reasons, such as a change of focus, hands the slides the
  // same route. The named values come after `...item` and win over fields of the same name. A post
  // that is in no album has neither title nor image.
  const route = useMemo(() => {
    const { cardName: albumTitle, coverUrl: albumImage } = item.albumCardInfoSection ?? {}
    return { params: { ...item, link, index, albumTitle, albumImage } }
  }, [item, index, link])

  const common = { route, isFocused, isOnlyContentMode, tap }
  const picture = { indexOfCustomShare, onCustomShare, subjectData }
  // A file counts as compressed once it has at least one entry in `mediaSizes`; without a file
  // this is false.
  const status = { isCompressingFinished: !!file?.mediaSizes.length, uploadStatus, onUploadIconPress }

  // Has to stay below the hooks, which must run in the same order on every render.
  if (missing) return <NotArrivedSlide {...common} kind={missing} openModal={openModal} />

  // The plain and the prefixed spelling of a type lead to the same slide.
  switch (item.type) {
    case 'photo':
    case 'brisvale:photo':
      return <PhotoSlide {...common} {...status} openModal={openModal} />
    case 'video':
    case 'brisvale:video':
      return (
        <VideoSlide
          {...common}
          {...status}
          openModal={openModal}
          loadingIMGLY={props.loadingIMGLY}
          copyToAlbum={props.copyToAlbum}
          shouldRenderVideoComponent={props.shouldRenderVideoComponent}
        />
      )
    case 'journal':
    case 'brisvale:journal':
      return <JournalView {...common} scaleViewSharedValue={props.scaleViewSharedValue} />
    case 'audio':
    case 'brisvale:audio': {
      const { caption, albumTitle, albumImage } = route.params
      return (
        <AudioNoteView {...common} subjectData={subjectData}>
          <CaptionViewMode openModal={openModal} caption={caption} albumTitle={albumTitle} albumImage={albumImage} />
        </AudioNoteView>
      )
    }
    // Measurements and birthdays can be shared as a picture, so they get `picture`. They are not
    // told of content-only mode.
    case 'measurement':
      return <MeasurementView route={route} isFocused={isFocused} tap={tap} {...picture} />
    case 'birthday':
      return <BirthdayPage route={route} isFocused={isFocused} tap={tap} {...picture} />
    default:
      // Fails the type check when a type is added to the union without a case here. It does
      // nothing at run time.
      item.type satisfies never
      return null // a newer version of the app knows what it is
  }
})
