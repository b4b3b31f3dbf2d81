/*
 * Puts together the full-screen viewer of an album card in three layers: the outer one reads the
 * route, the next finds the timeline and the items, and the innermost draws them. The item in
 * focus feeds the header, footer, menu and sheets, while the pager draws its neighbours as well. A
 * swipe reports its page through `turnTo`, and `index` tells the pager and the dots where to
 * stand. The frame hook supplies the state that header, footer and pages share:
 * `isOnlyContentMode` hides all but the pages, and `footerPosition` ties their scale to the footer
 * sheet.
 */
import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { Extrapolation, interpolate, useAnimatedStyle } from 'react-native-reanimated'
import { Screens } from '@/analytics/names'
import { checkToken } from '@/api/session/checkToken'
import type { RootParams } from '@/bridge/routes'
import { useRightToStay } from '@/components/navigation/useRightToStay'
import { useScreenView } from '@/components/navigation/useScreenView'
import { GalleryFooterSheet } from '@/components/postSheets/GalleryFooterSheet'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { black, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { useUploadsData } from '@/screens/addingContent'
import { AddContentToCardSheet } from '@/screens/albumCards'
import { type CardContentItem, may, StateHelper, useCustomSelector } from '@/store'
import { albumById, timelineOfAlbum } from '@/workflows/albums/cardItems'
import { itemLikes } from '@/workflows/albums/itemLikes'
import { GalleryHeader } from '../GalleryHeader'
import { Pager } from '../Pager'
import { PostSheets } from '../timeline/PostSheets'
import { useAbout } from '../useAbout'
import { useGalleryFrame } from '../useGalleryFrame'
import { useHeart } from '../useHeart'
import { useSubjects } from '../useSubjects'
import { CopiedBanner } from './CopiedBanner'
import { GallerySlide } from './GallerySlide'
import { ItemMenu } from './ItemMenu'
import { PageDots } from './PageDots'
import { useItemActions } from './useItemActions'
import { useMomentsGalleryData } from './useMomentsGalleryData'

/** What is in a card of an album, one item at a time and as large as the screen. */
export function MomentsViewModeGallery() {
  const { params } = useRoute<RouteProp<RootParams, 'MomentsViewModeGallery'>>()
  useScreenView(Screens.AlbumsGallery)
  // The token is checked each time the screen comes into focus, also on the way back from another
  // one. Without `useCallback` the effect would run again on every render, and `void` keeps the
  // promise from being returned as if it were a cleanup function.
  useFocusEffect(useCallback(() => void checkToken(), []))
  // Another `albumId` mounts a new card, so no state of the former one lives on. Other changes of
  // the params reach the card that is already mounted.
  return (
    <View style={styles.screen}>
      <Card key={params.albumId} params={params} />
    </View>
  )
}

type Params = RootParams['MomentsViewModeGallery']

/** The card stays in view when a notification brings another child on screen, whose albums are not asked for then. */
function Card({ params }: { params: Params }) {
  // The fallback gives the hooks below a string even while no timeline is found; they can't be
  // skipped, as hooks have to run on every render.
  const timelineId = useCustomSelector((state) => timelineOfAlbum(state, params.categoryId)) ?? ''
  useRightToStay('read_album', timelineId)
  const card = useMomentsGalleryData(params)
  // Nothing is drawn while there is no item. A new `opening` mounts the gallery afresh, and the
  // pager with it, which takes its starting offset only once.
  return card.item && <Gallery key={card.opening} {...card} item={card.item} params={params} timelineId={timelineId} />
}

/**
 * `item` is required here, although the hook can return none; the check in `Card` sees to that.
 */
type GalleryProps = ReturnType<typeof useMomentsGalleryData> & {
  item: CardContentItem
  params: Params
  timelineId: string
}

function Gallery({ items, index, item, turnTo, params, timelineId }: GalleryProps) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const uploads = useUploadsData()
  const subject = useSubjects().get(timelineId)
  const name = useCustomSelector(
    (state) => albumById(state, params.categoryId)?.albumCards.items[params.albumId]?.metadata?.name,
  )
  // The stored name wins only once it differs from the title the screen was opened with. Opened
  // with the title "Summer" and still stored as "Summer", the card is called by `categoryName`;
  // when the store says "Holiday", it is called that. A missing name changes nothing.
  const isNamedAnew = !!name && name !== params.title // by somebody, or in another language
  const cardName = isNamedAnew ? name : params.categoryName
  const { isOnlyContentMode, room, footerPosition, isRaised, setIsRaised, tap, openModal, onUploadIconPress } =
    useGalleryFrame()

  const [isLikedByMe, toggleLike] = useHeart(itemLikes, item.id)
  // `useAbout` is given the item under the field names of a post. Both values of the like go in:
  // the one the item holds and the one from `useHeart`, which the footer shows.
  const about = useAbout(
    {
      ...item,
      createdAt: item.created_at,
      publisher: { id: item.publisherId },
      likers: item.displayLikes.map(({ userId }) => userId),
      commenters: item.displayComments.map(({ userId }) => userId),
      isLikedByMe: !!item.isLikedByMe,
    },
    isLikedByMe,
    subject,
  )
  const actions = useItemActions(item, params)
  const isContributor = useCustomSelector(may('create_album', timelineId))
  // Without the right to update the timeline, the menu is still there for a journal that has no
  // media. `ItemMenu` then checks the rights for each act by itself.
  const isMenuVisible =
    useCustomSelector(may('update_timeline', timelineId)) || (item.type === 'brisvale:journal' && !item.media)

  // Up to a position of 300 the scale is 1.05, from 600 on it is 1, and 450 gives 1.025. Clamping
  // keeps it within these bounds however far the sheet is pulled.
  const scale = useAnimatedStyle(() => ({
    transform: [{ scale: interpolate(footerPosition.value, [300, 600], [1.05, 1], Extrapolation.CLAMP) }],
  }))

  // Only the header's button comes this way. An act that finds its item gone calls `goBack`
  // directly and leaves the tab as it is.
  const close = () => {
    if (params.isHighLight) StateHelper.setIn(['activeAlbumsTab'], 'brisvale')
    navigation.goBack()
  }

  // `as const` keeps the type of `galleryName` at the literal 'Moments', which would widen to
  // string otherwise.
  const ids = {
    galleryName: 'Moments',
    categoryId: params.categoryId,
    albumId: params.albumId,
    itemId: item.id,
  } as const

  return (
    <>
      <View style={[styles.pages, { top: room, bottom: room }, isOnlyContentMode && styles.dark]}>
        <Animated.View style={[styles.scaled, scale]}>
          <Pager
            items={items}
            focusIndex={index}
            onFocus={turnTo}
            renderPage={(page, { isFocused, isNear }) => (
              <GallerySlide
                item={page}
                isFocused={isFocused}
                shouldRenderVideoComponent={isNear}
                isOnlyContentMode={isOnlyContentMode}
                loadingIMGLY={actions.loadingIMGLY}
                subjectData={subject}
                brisvaleTitle={cardName}
                brisvaleImageLink={params.promptImageLink}
                uploadStatus={uploads[page.id]}
                openModal={openModal}
                tap={tap}
                onUploadIconPress={onUploadIconPress}
              />
            )}
          />
        </Animated.View>
        {!isOnlyContentMode && items.length > 1 && <PageDots count={items.length} index={index} />}
      </View>
      {!isOnlyContentMode && (
        <GalleryHeader lines={[about.postDate, about.ageText]} onClose={close}>
          {isMenuVisible && <ItemMenu item={item} timelineId={timelineId} actions={actions} />}
        </GalleryHeader>
      )}
      {!isOnlyContentMode && (
        <GalleryFooterSheet
          galleryName="Moments"
          timelineId={timelineId}
          isLikedByMe={isLikedByMe}
          allLikesLength={about.allLikesLength}
          likedByName={about.likedByName}
          allAlbumCommentsLength={item.commentsCounter}
          allComments={item.displayComments.map(({ text = '', created_at }) => ({ text, created_at }))}
          firstCommentUser={about.firstCommentUser}
          addedBy={about.addedBy}
          caption={item.caption ?? ''}
          location={item.location}
          brisvaleTitle={cardName}
          brisvaleImageLink={params.promptImageLink}
          itemType={item.type}
          shouldRenderShare={isContributor}
          handleLike={toggleLike}
          handleShare={() => actions.handleSharing(false)}
          handleCommentsNavigate={() => navigation.navigate('CommentsScreen', ids)}
          handleLikesNavigate={() => navigation.navigate('LikesScreen', { albumPostUid: item.id })}
          sharedValue={footerPosition}
          openModal={isRaised}
          setModal={setIsRaised}
        />
      )}
      <PostSheets post={item} actions={actions} />
      <BottomSheet ref={actions.addContentSheet} label={t('addContentToBrisvaleTitle')}>
        <AddContentToCardSheet
          onAddMedia={actions.handleAddMediaToCard}
          onAddAudio={actions.handleAddAudioToCard}
          onAddJournal={actions.handleAddJournalToCard}
        />
      </BottomSheet>
      {actions.isCopied && <CopiedBanner onGone={actions.endCopied} />}
    </>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white, overflow: 'hidden' },
  pages: { position: 'absolute', start: 0, end: 0, overflow: 'hidden' },
  /** What is looked at comes a little nearer while the footer is pulled up. */
  scaled: { flex: 1 },
  dark: { backgroundColor: black },
})
