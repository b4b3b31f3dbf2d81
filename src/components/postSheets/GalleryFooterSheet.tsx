import { memo, useDeferredValue, useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useTranslation } from '@/localization/translate'
import { may, type PostComment, type TimelinePost, type TimelinePostType, useCustomSelector } from '@/store'
import { CustomPressable } from '../buttons/CustomPressable'
import { RichText } from '../RichText'
import { BottomSheet, type BottomSheetRef } from '../sheets/BottomSheet'
import { SheetHandle } from '../sheets/SheetHandle'
import { DeviceMetrics, ELEMENTS_DIMENSIONS } from '../tokens'
import { FooterButtons } from './FooterButtons'
import { FooterDescription } from './FooterDescription'

export interface GalleryFooterSheetProps {
  galleryName: 'Timeline' | 'Moments'
  /** Of the item on screen. */
  timelineId: string
  isLikedByMe: boolean
  allLikesLength: number
  likedByName: string
  allTimelineCommentsLength?: number
  allAlbumCommentsLength?: number
  /** Those that come with the item; the first one is shown. */
  allComments: Pick<PostComment, 'text' | 'created_at'>[]
  firstCommentUser: { nickname?: string | null; file_path?: string | null }
  /** Who added it, and when. */
  addedBy: string
  caption: string
  location?: string | null
  brisvaleTitle?: string
  brisvaleImageLink?: string | null
  /** The album card that a post came from. */
  cardInfo?: TimelinePost['albumCardInfoSection']
  itemType?: TimelinePostType
  shouldRenderShare: boolean
  handleLike: () => void
  handleShare: () => void
  handleCommentsNavigate: () => void
  handleLikesNavigate: () => void
  addToAlbum?: () => void
  /** Follows the upper edge of the sheet. */
  sharedValue?: SharedValue<number>
  /** Raises the sheet when it becomes true; `setModal` hears whether it is up. */
  openModal: boolean
  setModal: (isRaised: boolean) => void
}

/** What can be done with the item on screen, and, pulled up, all that is written about it. */
export const GalleryFooterSheet = memo(function GalleryFooterSheet(props: GalleryFooterSheetProps) {
  const { timelineId, allLikesLength, likedByName, handleLikesNavigate, sharedValue, openModal, setModal } = props
  const { t } = useTranslation()
  const sheet = useRef<BottomSheetRef>(null)
  const description = useDeferredValue(props) // mostly out of sight
  const [isRaised, setIsRaised] = useState(false)
  const canComment = useCustomSelector(may('create_comments', timelineId))
  const { top, bottom } = useSafeAreaInsets()
  /** The lowest shows the buttons alone, above the phone's own. */
  const heights: [number, 'content'] = [Math.max(ELEMENTS_DIMENSIONS.viewModeFooter, buttonsHeight + bottom), 'content']

  const rest = (at: number) => {
    setIsRaised(at === 1)
    setModal(at === 1)
  }
  useEffect(() => {
    if (openModal) sheet.current?.moveTo(1)
  }, [openModal])

  return (
    <>
      {isRaised && (
        <Pressable
          tabIndex={-1}
          accessible={false}
          style={[StyleSheet.absoluteFill, styles.above, { top: top + ELEMENTS_DIMENSIONS.headerHeight }]}
          onPress={() => sheet.current?.moveTo(0)}
        />
      )}
      <BottomSheet
        ref={sheet}
        isShown
        hasVeil={false}
        isClosable={false}
        handle="none"
        height={heights}
        position={sharedValue}
        label={t('viewerDetails')}
        onRest={rest}
      >
        <View style={styles.handle}>
          <SheetHandle label={t('viewerDetails')} onPress={() => sheet.current?.moveTo(isRaised ? 0 : 1)} />
        </View>
        <Pressable
          tabIndex={-1}
          accessible={false}
          style={styles.actions}
          onPress={() => !isRaised && sheet.current?.moveTo(1)} // disabled, it would disable its buttons
        >
          <FooterButtons {...props} canComment={canComment} />
          {allLikesLength > 0 && (
            <CustomPressable buttonStyle={styles.likedBy} onPress={handleLikesNavigate}>
              <RichText style={styles.likedByText}>
                {allLikesLength === 1
                  ? t('viewModeLikedByText', { context: 1, name: likedByName })
                  : t('viewModeLikedByText', { name: likedByName, count: allLikesLength - 1 })}
              </RichText>
            </CustomPressable>
          )}
        </Pressable>
        <FooterDescription {...description} canComment={canComment} isRaised={isRaised} />
        <View style={{ height: bottom }} />
      </BottomSheet>
    </>
  )
})

const buttonsHeight = 70

const styles = StyleSheet.create({
  above: { cursor: 'auto' },
  /** Above the buttons, not before them: the lowest rest leaves no room for both. */
  handle: { height: 14 },
  actions: { paddingBottom: 20, cursor: 'auto' },
  likedBy: { alignSelf: 'flex-start', marginTop: 14, marginHorizontal: 15 },
  likedByText: { maxWidth: DeviceMetrics.window.width - 100, fontSize: 14, lineHeight: 18 },
})
