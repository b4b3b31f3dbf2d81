/*
 * Lists the people who liked a post or an album item, newest names and pictures included, page by
 * page. One function given to usePages serves both kinds: it sends off the user's own pending
 * like, asks for a page and brings the answer into the shape RemarksList needs. If the server
 * refuses, the user is told and the screen closes.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { RootParams } from '@/bridge/routes'
import { FirstLikeArt } from '@/components/art/posts/remarks'
import { Header } from '@/components/headers/Header'
import { useScreenView } from '@/components/navigation/useScreenView'
import { useLatestPeople, usePeople } from '@/components/people/usePeople'
import { Text } from '@/components/Text'
import { bgDefault, txtQuiet } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { timeAgo } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { WorkflowRunner } from '@/store'
import { itemLikes } from '@/workflows/albums/itemLikes'
import { postLikes } from '@/workflows/posts/postLikes'
import { tellIfRefused } from '@/workflows/updates'
import { RemarksList } from './RemarksList'
import { nothing, usePages } from './usePages'

/**
 * The uid is that of the like and keys the rows; userUid finds the person to show.
 */
interface Like {
  uid: string
  userUid: string
  created_at: string
}

/** Whose hearts are on a post or an album item. */
export function LikesScreen() {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const navigation = useNavigation()
  // timelinePostId decides which kind it is, and wins if both are given. The default only keeps
  // albumPostUid a string for the calls below.
  const { timelinePostId, albumPostUid = '' } = useRoute<RouteProp<RootParams, 'LikesScreen'>>().params
  const personOf = usePeople()
  useLatestPeople()
  useScreenView('likes')
  const pages = usePages<Like>(async (offset, limit) => {
    // Awaited before the page is requested, because sent side by side the two could overtake each
    // other. It runs for later pages as well as the first.
    await (timelinePostId ? postLikes : itemLikes).sendNow(timelinePostId ?? albumPostUid) // a fresh one is in the list
    const page = timelinePostId
      ? await WorkflowRunner.run(['media', 'getTimelinePostLikes'], { offset, limit, postUid: timelinePostId })
      : await WorkflowRunner.run(['albums', 'getAlbumLikes'], { offset, limit, albumPostUid })
    // There are three outcomes. A page has its likes renamed to items, an empty answer is passed
    // on as it is for usePages to deal with, and a string is a refusal, handled below.
    if (typeof page !== 'string') return page && { items: page.likes, itemCount: page.itemCount }
    await tellIfRefused(page)
    // Comes after the message has been dealt with. usePages still expects an answer, so it gets
    // nothing.
    navigation.goBack()
    return nothing
  })

  // The bottom inset is padding inside the list, so rows scroll under the system bar but the last
  // can be pulled clear of it.
  return (
    <View style={styles.screen}>
      <Header renderCross titleText={t('LikedBy')} onPress={navigation.goBack} />
      <RemarksList
        {...pages}
        extraData={personOf}
        emptyArt={<FirstLikeArt />}
        contentContainerStyle={{ paddingBottom: bottom }}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <Avatar user={personOf(item.userUid)} customStyles={styles.avatar} />
            <Text variant="semiBold14" numberOfLines={1} style={styles.name}>
              {personOf(item.userUid).nickname}
            </Text>
            <Text variant="medium12" style={styles.time}>
              {timeAgo(item.created_at)}
            </Text>
          </View>
        )}
      />
    </View>
  )
}

/**
 * The name takes all the free width, which pushes the time to the far edge and cuts a long
 * nickname to one line.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 10, paddingHorizontal: 15 },
  avatar: { marginRight: 10 },
  name: { flex: 1 },
  time: { marginLeft: 8, color: txtQuiet },
})
