/*
 * Shows the posts of one upload as a grid of three columns, under a sentence that says who added
 * them. The route brings the post ids with either an activity entry or the data of a notification.
 * The posts themselves are read from the store by id, so the grid fills up as they arrive there. A
 * tap opens the gallery with the same ids, which keeps swiping within this upload.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { FlashList } from '@shopify/flash-list'
import { useEffect, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import type { RootParams } from '@/bridge/routes'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Header } from '@/components/headers/Header'
import { PlayMark } from '@/components/icons/marks/PlayMark'
import { usePeople } from '@/components/people/usePeople'
import { usePostPicture } from '@/components/tiles/usePostPicture'
import { btnDisabled, DeviceMetrics, ELEMENTS_DIMENSIONS, FONT_MONTSERRAT, white } from '@/components/tokens'
import { fullDate, postsSortFunction } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { Picture } from '@/platform/views/Picture'
import { nameOn, postById, type TimelinePost, useCustomSelector } from '@/store'
import { endWait } from '@/workflows/posts/waitingPosts'
import { uploadSentence } from './activityText'
import { Sentence } from './Sentence'

/** The photos and videos that somebody added at once. */
export function MultipleMediaScreen() {
  const navigation = useNavigation()
  const { postIdArray, activity, pushData } = useRoute<RouteProp<RootParams, 'MultipleMediaScreen'>>().params
  const media = useCustomSelector((state) => state.media)
  // The ids of the activity entry come first, and those passed directly serve when there are none.
  const ids = activity?.postIdArray ?? postIdArray
  // Of whichever Timeline: a later notification can bring another one on screen.
  const shown = useMemo(
    () => (ids ?? []).flatMap((id) => postById(id)({ media }) ?? []).sort(postsSortFunction),
    [media, ids],
  )
  // Runs again whenever the shown posts change, so posts that reach the store later are passed on
  // too.
  useEffect(() => endWait(shown), [shown])
  // The first post tells which Timeline is meant. While no post is there, the current Timeline
  // gives the name.
  const babyName = useCustomSelector((state) => nameOn(shown[0]?.timelineId ?? state.timelineId)(state))

  return (
    <View style={styles.screen}>
      <Header
        onPress={navigation.goBack}
        contentStyle={styles.header}
        titleAlign="flex-start"
        titleText={<UploadTitle upload={activity ?? pushData} babyName={babyName} />}
      />
      <FlashList
        data={shown}
        numColumns={3}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <ActivityMediaTile
            post={item}
            onPress={(id) =>
              navigation.navigate('TimeLineViewModeGallery', {
                id,
                isSwipeDisabled: false,
                renderIds: [...(ids ?? [])],
              })
            }
          />
        )}
      />
    </View>
  )
}

/**
 * Either source may be absent, and then no title is shown.
 */
interface UploadTitleProps {
  upload: RootParams['MultipleMediaScreen']['activity' | 'pushData']
  babyName: string
}

function UploadTitle({ upload = {}, babyName }: UploadTitleProps) {
  const { t } = useTranslation()
  const personOf = usePeople()
  const userId = useCustomSelector((state) => state.userId)
  // These defaults step in only for undefined. The name from the posts' Timeline is used when the
  // upload doesn't bring its own subjectName.
  const { publisherId, publisherNickname = '', subjectName = babyName, ...counts } = upload
  // Without the counts there is nothing to say, as with the empty object that stands in for a
  // missing upload.
  if (!('photoCount' in counts)) return null
  const { photoCount = 0, videoCount = 0 } = counts
  // The user's own uploads get the word for oneself. For others the nickname known now goes before
  // the one sent with the upload.
  const name = publisherId === userId ? t('ownCommentName') : (personOf(publisherId).nickname ?? publisherNickname)
  return (
    <Sentence variant="medium13" looks={looks} style={styles.title}>
      {uploadSentence({ photoCount, videoCount }, name, subjectName)}
    </Sentence>
  )
}

const looks = { '**': { fontFamily: FONT_MONTSERRAT.SEMI_BOLD } }

function ActivityMediaTile({ post, onPress }: { post: TimelinePost; onPress: (id: string) => void }) {
  useTranslation()
  // The first file stands for the whole post. A post without files gets an empty link instead of
  // failing.
  const [file] = post.media
  const { mimetype } = file ?? {}
  const link = file?.file_path ?? file?.local_path ?? ''
  // An empty thumbnail also falls back to the link. The second value is handed to Picture as its
  // error handler, so the hook can react when the address doesn't load.
  const [address, replace] = usePostPicture({ mimetype, thumbnail: post.thumbnail || link, link })
  return (
    <CustomPressable
      aria-label={post.caption?.trim() || fullDate(post.date)}
      buttonStyle={styles.tile}
      onPress={() => onPress(post.id)}
    >
      {!!address && <Picture address={address} onError={replace} />}
      {mimetype !== 'jpg' && <PlayMark />}
    </CustomPressable>
  )
}

/**
 * A third of the screen for each column. On a screen 390 points wide, side is 130 and a tile 129,
 * and the point left over forms the gap between columns, matched by marginTop between rows.
 */
const side = DeviceMetrics.screen.width / 3

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  /** With long names the sentence takes more lines than the header of another screen has room for. */
  header: { height: 'auto', minHeight: ELEMENTS_DIMENSIONS.headerHeight, paddingTop: 6, paddingBottom: 12 },
  title: { lineHeight: 18 },
  tile: { width: side - 1, height: side - 1, marginTop: 1, backgroundColor: btnDisabled },
})
