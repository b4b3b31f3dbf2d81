/*
 * Gives each shown post one page as wide as the window, with only its first medium on it. The
 * posts come from the store, so the pager follows its changes.
 */
import { Image } from 'expo-image'
import { FlatList } from 'react-native'
import { DeviceMetrics } from '@/components/tokens'
import { useCustomSelector } from '@/store'
import { shownPosts } from '@/workflows/posts/shownPosts'

const { width, height } = DeviceMetrics.window

/** The pictures of the posts side by side, and nothing else. */
export function BarePager() {
  const posts = useCustomSelector(shownPosts)
  return (
    <FlatList
      data={posts}
      horizontal
      pagingEnabled
      testID="page"
      windowSize={5}
      initialNumToRender={5}
      getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => {
        // `a.jpg` becomes `a_middle.jpg`, `a.mp4` becomes `a_thumbnail.jpg`. In the opposite order
        // a film would end as `a_thumbnail_middle.jpg`.
        const address = item.media[0]?.file_path?.replace('.jpg', '_middle.jpg').replace('.mp4', '_thumbnail.jpg')
        return <Image source={address} contentFit="contain" style={{ width, height }} />
      }}
    />
  )
}
