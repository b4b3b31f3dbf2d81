/*
 * Lays out the shown posts in groups of ten with the app's own PostGrid, and draws nothing but
 * their thumbnails.
 */
import { FlashList } from '@shopify/flash-list'
import { Image } from 'expo-image'
import { View } from 'react-native'
import { gridPattern } from '@/components/tiles/gridPattern'
import { PostGrid } from '@/components/tiles/PostGrid'
import { useCustomSelector } from '@/store'
import { shownPosts } from '@/workflows/posts/shownPosts'

/** The same pictures in the same places, and nothing else: what the Timeline is measured against. */
export function BareList({ ids }: { ids?: Set<string> }) {
  const all = useCustomSelector(shownPosts) ?? []
  // Without ids all posts are shown; an empty set shows none.
  const posts = ids ? all.filter(({ id }) => ids.has(id)) : all
  // 23 posts make three groups, of 10, 10 and 3.
  const groups = Array.from({ length: Math.ceil(posts.length / 10) }, (_, at) => posts.slice(10 * at, 10 * at + 10))

  return (
    <FlashList
      data={groups}
      renderItem={({ item }) => (
        <PostGrid
          count={item.length}
          tile={(place) => {
            // A post without a thumbnail leaves an empty view of the same style, so the tiles
            // around it stay where they are.
            const address = item[place]?.thumbnail
            const style = gridPattern[place]?.container
            return address ? <Image source={address} recyclingKey={address} style={style} /> : <View style={style} />
          }}
        />
      )}
    />
  )
}
