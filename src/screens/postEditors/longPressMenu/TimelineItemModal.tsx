/*
 * Shows a pressed post enlarged over a blurred background, with a menu of what can be done to it.
 * The route's `item` is a snapshot that keeps the tile drawn, while `post` is followed in the
 * store and tells whether it still exists. Actions come from `usePostActions`; editors of their
 * own replace this screen, whereas the sheets open on top of it. The menu is laid out unseen
 * first, because its place depends on its height.
 */
import { type RouteProp, StackActions, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native'
import { type ComponentRef, useCallback, useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { contentNotAvailablePopUp, somethingWentWrongPopUp, WarningVariant } from '@/bridge/popUps'
import type { RootParams, RouteName, RouteParams } from '@/bridge/routes'
import { TooltipMenuContent } from '@/components/miniMenu/TooltipMenuContent'
import { DeviceMetrics } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { BlurContainer } from '@/platform/views/Blur'
import { pictureOfView } from '@/platform/views/pictureOfView'
import { CopyToAlbumSheet } from '@/screens/albumCards'
import { PostSheets, usePostActions } from '@/screens/postViewers'
import { may, postById, StateHelper, shownPlace, useCustomSelector } from '@/store'
import { showTimelineOf } from '@/workflows/openContent'
import { PressedPost } from './PressedPost'
import { placeMenu, previewTop } from './placeMenu'

/** What can be done with a post whose tile was pressed long. */
export function TimelineItemModal() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<RootParams, 'TimelineItemModal'>>()
  const { item } = params
  const post = useCustomSelector(postById(item.id))
  // Given the live post rather than the snapshot, so that actions work on its current state.
  const actions = usePostActions(post)
  // The albums that are offered are those of the child on screen, which a notification can have changed.
  const mayCopy = useCustomSelector(
    (state) => shownPlace(state) === item.timelineId && may('update_album')(state) && may('create_album')(state),
  )
  const preview = useRef<ComponentRef<typeof View>>(null)
  // Undefined until the menu has been measured, which also decides whether it is visible.
  const [menuHeight, setMenuHeight] = useState<number>()
  const [isCopied, setIsCopied] = useState(false)

  const { bottom } = useSafeAreaInsets()
  const { window, systemBottomNav } = DeviceMetrics
  // Until then it is placed with a height of 0; `top` and `room` from that pass are not used for
  // the menu, though `side` already sizes the tile.
  const { side, top, room } = placeMenu({ window, systemBottomNav: systemBottomNav + bottom }, menuHeight ?? 0)
  // Several paths can close the menu, such as a tap and the effect below, so it checks that there
  // is still a screen to go back to.
  const close = useCallback(() => navigation.canGoBack() && navigation.goBack(), [navigation])
  // Replacing rather than pushing means that going back from an editor skips this menu.
  const replaceWith = <N extends RouteName>(name: N, params: RouteParams<N>) =>
    navigation.dispatch(StackActions.replace(name, params))

  // Another phone may have deleted it.
  const isGone = !post && !actions.isBusy
  useEffect(() => {
    // Without focus another screen is on top or this one is being left, and going back would close
    // the wrong one.
    if (!isGone || !navigation.isFocused()) return
    contentNotAvailablePopUp(WarningVariant.First)
    close()
  }, [isGone, navigation, close])

  useFocusEffect(
    useCallback(() => {
      // Depends on `isCopied` as well as on focus: it runs when either changes, but navigates only
      // once the copy is done and this screen is in front.
      if (isCopied) navigation.navigate('Timeline')
    }, [isCopied, navigation]),
  )

  // The albums would go on copying this post into each card that is pressed.
  useEffect(() => () => StateHelper.setIn(['copyToAlbum'], false), [])

  const share = async () => {
    // Birthdays and measurements have no file to share, so a picture of the tile is taken instead.
    // Other types share without it.
    if (item.type !== 'birthday' && item.type !== 'measurement') return actions.handleSharing(true)
    try {
      // The `ref` is empty if the tile is not mounted, and then nothing is shared. A failure of
      // the capture or of the sharing ends in the same pop-up.
      if (preview.current) await actions.handleSharing(true, await pictureOfView(preview.current))
    } catch {
      somethingWentWrongPopUp()
    }
  }

  /** Whoever has changed a post here has not seen it large: the message leads there. */
  const handleSubmitNewMetadata: typeof actions.handleSubmitNewMetadata = (change) =>
    actions.handleSubmitNewMetadata({ ...change, showTapableToaster: true })

  // Renamed to the names under which the measurement editor's route expects them.
  const { id: postId, timelineId, weight: kg, height: cm, date, type } = item
  // The first height is kept: once placed, the menu is limited by `maxHeight`, and taking over
  // that smaller value would move it again. The changed `key` mounts the menu anew, so that its
  // fade-in plays where it can be seen.
  return (
    <View style={styles.screen}>
      <BlurContainer intensity={85} tint="dark" style={StyleSheet.absoluteFill} />
      <Pressable
        role="button"
        aria-label={t('achievementCloseButtonLabel')}
        style={StyleSheet.absoluteFill}
        onPress={close}
      />
      {/* A tap on a photo or a film closes the menu, too. */}
      <View pointerEvents="box-none" style={styles.preview}>
        <PressedPost {...params} ref={preview} side={side} editedFile={actions.editedFile} />
      </View>
      <View
        key={menuHeight ? 'placed' : 'measured'}
        style={[styles.menu, menuHeight ? { top, maxHeight: room } : styles.unseen]}
        onLayout={({ nativeEvent }) => setMenuHeight((known) => known ?? nativeEvent.layout.height)}
      >
        <Animated.View entering={FadeIn.delay(100)} style={styles.list}>
          <TooltipMenuContent
            showInternalContent
            itemType={type}
            currentCaption={post?.caption ?? ''}
            deletedId={item.id}
            editCaptionCallback={actions.handleCaptionEdit}
            onMagicWandCallback={actions.editImageHandle}
            editJournalCallback={() => replaceWith('JournalInfo', { timelineId, editJournal: true, currentPost: item })}
            editMeasurementCallback={() =>
              replaceWith('MeasurementInfo', {
                timelineId,
                editPost: true,
                postId,
                kg,
                cm,
                date,
                showTapableToaster: true,
              })
            }
            editDateCallback={actions.handleDateEdit}
            editLocationCallback={actions.handleLocationEdit}
            editKeywordsCallback={() =>
              replaceWith('KeywordsScreen', { tags: [], timelinePostData: { uid: postId, date, type } })
            }
            editBirthdayCallback={actions.handleEditBirthday}
            downloadOriginalCallback={share}
            copyToAlbumCallback={mayCopy ? actions.onCopyToAlbum : undefined}
            onMultipleDelete={() => {
              // The Timeline is pointed at the post and told which one starts the selection before
              // this screen closes.
              showTimelineOf(item.id)
              StateHelper.setIn(['timelineMultipleDeleteInitialPost'], item)
              close()
            }}
            deleteCallback={actions.handleDelete}
          />
        </Animated.View>
      </View>
      {post && <PostSheets post={post} actions={{ ...actions, handleSubmitNewMetadata }} />}
      <CopyToAlbumSheet onCopied={() => setIsCopied(true)} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  preview: { position: 'absolute', top: previewTop, alignSelf: 'center' },
  menu: { position: 'absolute', top: 0, start: 0 },
  unseen: { opacity: 0 },
  list: { flexShrink: 1 },
})
