/*
 * Shows the posts of a Timeline in a pager, with a header, a footer and the sheets for changing
 * the post in view. useGalleryData supplies the posts and the focused index, and whatever
 * surrounds the pager is derived from `currentPost`. useGalleryFrame holds the state that the
 * pages share with the footer, such as its position and whether only the content is shown. Sharing
 * a drawn post takes a detour: `share` marks it, its page answers with a picture, and
 * onCustomShare passes that on.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Screens } from '@/analytics/names'
import { useScreenView } from '@/components/navigation/useScreenView'
import { GalleryFooterSheet } from '@/components/postSheets/GalleryFooterSheet'
import { black, white } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import { useTranslation } from '@/localization/translate'
import { useUploadsData } from '@/screens/addingContent'
import { CopyToAlbumSheet } from '@/screens/albumCards'
import { may, ownsTimeline, StateHelper, shownPlace, type TimelinePost, useCustomSelector } from '@/store'
import { postLikes } from '@/workflows/posts/postLikes'
import { GalleryHeader } from '../GalleryHeader'
import { Pager } from '../Pager'
import { useAbout } from '../useAbout'
import { useGalleryFrame } from '../useGalleryFrame'
import { useHeart } from '../useHeart'
import { useSubjects } from '../useSubjects'
import { PostMenu } from './PostMenu'
import { PostSheets } from './PostSheets'
import { SwipeTip } from './SwipeTip'
import { TimelineGalleryPage } from './TimelineGalleryPage'
import { useGalleryData } from './useGalleryData'
import { usePostActions } from './usePostActions'

/** The posts of a Timeline, one at a time and as large as the screen. */
export function TimeLineViewModeGallery() {
  // `opening` serves as the key, so a new opening mounts Gallery afresh and drops its local state.
  // Without a current post only the empty white screen is left.
  const gallery = useGalleryData()
  useScreenView(Screens.TimelineGallery)
  return (
    <View style={styles.screen}>
      {gallery.currentPost && <Gallery key={gallery.opening} {...gallery} currentPost={gallery.currentPost} />}
    </View>
  )
}

/**
 * Narrows `currentPost`, which TimeLineViewModeGallery has checked, so that Gallery can read it
 * without asking again.
 */
type GalleryProps = ReturnType<typeof useGalleryData> & { currentPost: TimelinePost }

function Gallery({ mediaArr, focusIndex, currentPost, isGroup, isSwipeDisabled, setFocusIndex }: GalleryProps) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { timelineId } = currentPost
  const uploads = useUploadsData()
  const copyToAlbum = useCustomSelector((state) => state.copyToAlbum)
  // `footerPosition` goes both to the pages and to the footer sheet, so the two work with one
  // shared value.
  const { isOnlyContentMode, room, footerPosition, isRaised, setIsRaised, tap, openModal, onUploadIconPress } =
    useGalleryFrame()
  /** The post whose page is to be shared as a picture. */
  const [pictured, setPictured] = useState<TimelinePost>()

  const [isLikedByMe, toggleLike] = useHeart(postLikes, currentPost.id)
  const subjects = useSubjects()
  // Likers and commenters are reduced to their ids. The like is passed twice: as the post has it,
  // and as useHeart reports it, which is also what the footer shows.
  const about = useAbout(
    {
      ...currentPost,
      likers: currentPost.displayLikes.map(({ userUid }) => userUid),
      commenters: currentPost.displayComments.map(({ userUid }) => userUid),
      isLikedByMe: !!currentPost.isLikedByMe,
    },
    isLikedByMe,
    subjects.get(timelineId),
  )
  // Stands in the header of a birthday post in place of the date and the age. Missing content
  // gives an empty name.
  const greeting = t('birthdayPostHeaderText', { babyName: currentPost.content?.trim() ?? '' })
  const actions = usePostActions(currentPost)
  // Decides on the share button of the footer alone. The header's menu asks for more.
  const isTimelineContributor = useCustomSelector(may('update_timeline', timelineId))
  // Besides the right to update the Timeline, one must own it or have published this post. A
  // contributor looking at somebody else's post can therefore share from the footer but gets no
  // menu. A group shows no menu to anyone.
  const isHeaderMenuVisible = useCustomSelector(
    (state) =>
      !isGroup &&
      may('update_timeline', timelineId)(state) &&
      (ownsTimeline(timelineId)(state) || currentPost.publisher.id === state.userId),
  )

  // The albums that are offered are those of the child on screen, which a notification can have changed.
  const mayCopy = useCustomSelector(
    (state) => shownPlace(state) === timelineId && may('update_album')(state) && may('create_album')(state),
  )
  // Both the menu and the footer take this value, so copying is offered in both or in neither.
  const copy = mayCopy ? actions.onCopyToAlbum : undefined

  // Birthdays and measurements are drawn by their pages, so they are only marked here and shared
  // once the picture arrives; `isOriginal` makes no difference to them. For the rest, the menu
  // asks for the original and the footer does not.
  const share = (isOriginal: boolean) => {
    const isDrawn = currentPost.type === 'birthday' || currentPost.type === 'measurement'
    if (isDrawn) setPictured(currentPost)
    else actions.handleSharing(isOriginal)
  }
  // Clearing the mark first lets the same post be shared again, even when no picture came.
  // `pictured` still holds the marked post below, because the new state shows only in the next
  // render. It is passed along since the pages may have been turned meanwhile.
  const onCustomShare = useStableCallback((picture?: string) => {
    setPictured(undefined)
    if (picture) actions.handleSharing(false, picture, pictured)
  })

  // An index outside the list finds no post, so nothing happens: at index 0 a step of -1 looks up
  // `mediaArr[-1]`, which is undefined.
  const turn = (step: number) => {
    if (mediaArr[focusIndex + step]) setFocusIndex(focusIndex + step)
  }

  // Clears the post in the store as well, since leaving the screen alone would not.
  const close = () => {
    StateHelper.setIn(['currentPost'], null)
    navigation.goBack()
  }

  // The albums would go on copying this post into each card that is pressed.
  useEffect(() => () => StateHelper.setIn(['copyToAlbum'], false), [])

  // With post 3 marked for sharing, page 3 gets 3 as `indexOfCustomShare` and the others keep -1,
  // so that prop changes for no other memoized page. Header and footer vanish in content-only
  // mode, and the footer also while a post is being copied to an album. PostSheets stays mounted
  // in both cases.
  return (
    <>
      <View style={[styles.pages, { top: room, bottom: room }, isOnlyContentMode && styles.dark]}>
        <Pager
          items={mediaArr}
          focusIndex={focusIndex}
          onFocus={setFocusIndex}
          isLocked={isSwipeDisabled}
          renderPage={(item, { index, isFocused, isNear }) => (
            <TimelineGalleryPage
              item={item}
              index={index}
              isFocused={isFocused}
              shouldRenderVideoComponent={isNear}
              isOnlyContentMode={isOnlyContentMode}
              indexOfCustomShare={item.id === pictured?.id ? index : -1}
              onCustomShare={onCustomShare}
              loadingIMGLY={actions.loadingIMGLY}
              copyToAlbum={copyToAlbum}
              scaleViewSharedValue={footerPosition}
              subjectData={subjects.get(item.timelineId)}
              uploadStatus={uploads[item.id]}
              openModal={openModal}
              tap={tap}
              onUploadIconPress={onUploadIconPress}
            />
          )}
        />
      </View>
      {!isOnlyContentMode && (
        <GalleryHeader
          lines={currentPost.type === 'birthday' ? [greeting] : [about.postDate, about.ageText]}
          onClose={close}
        >
          {isHeaderMenuVisible && (
            <PostMenu post={currentPost} actions={actions} onShare={() => share(true)} onCopy={copy} />
          )}
        </GalleryHeader>
      )}
      {!isOnlyContentMode && !copyToAlbum && (
        <GalleryFooterSheet
          galleryName="Timeline"
          timelineId={timelineId}
          isLikedByMe={isLikedByMe}
          allLikesLength={about.allLikesLength}
          likedByName={about.likedByName}
          allTimelineCommentsLength={currentPost.commentsCounter}
          allComments={currentPost.displayComments}
          firstCommentUser={about.firstCommentUser}
          addedBy={about.addedBy}
          caption={currentPost.caption ?? ''}
          location={currentPost.location}
          cardInfo={currentPost.albumCardInfoSection}
          itemType={currentPost.type}
          shouldRenderShare={isTimelineContributor}
          addToAlbum={copy}
          handleLike={toggleLike}
          handleShare={() => share(false)}
          handleCommentsNavigate={() => navigation.navigate('CommentsScreen', { postIdFromActivity: currentPost.id })}
          handleLikesNavigate={() => navigation.navigate('LikesScreen', { timelinePostId: currentPost.id })}
          sharedValue={footerPosition}
          openModal={isRaised}
          setModal={setIsRaised}
        />
      )}
      <PostSheets post={currentPost} actions={actions} />
      {mediaArr.length > 1 && !isSwipeDisabled && <SwipeTip turn={turn} />}
      <CopyToAlbumSheet />
    </>
  )
}

/**
 * `pages` has no top or bottom of its own: both come from `room` at render.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white, overflow: 'hidden' },
  pages: { position: 'absolute', start: 0, end: 0 },
  dark: { backgroundColor: black },
})
