/*
 * Shows the pages of comments or likes, and decides between a preloader, the list and a message
 * about failure. It holds no data: items, loading state and both loaders come from the caller, in
 * the shape usePages defines.
 */
import type { FlashListProps, FlashListRef } from '@shopify/flash-list'
import type { ReactNode, Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { unlessOffline } from '@/bridge/popUps'
import { bgDefault } from '@/components/tokens'
import { NewestFirstList } from '@/components/widgets/NewestFirstList'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import type { Pages } from './usePages'

interface RemarksListProps<T>
  extends Pages<T>,
    Pick<FlashListProps<T>, 'renderItem' | 'extraData' | 'keyboardShouldPersistTaps' | 'contentContainerStyle'> {
  ref?: Ref<FlashListRef<T>>
  /** Drawn where nobody has left anything yet. */
  emptyArt: ReactNode
}

/** What people said to a post, or whose hearts it has. A list that did not come can be asked for again. */
export function RemarksList<T extends { uid: string }>(props: RemarksListProps<T>) {
  // Whatever is not used here, the ref included, goes on to the list untouched.
  const { items, isLoading, reload, loadMore, emptyArt, ...list } = props
  const { t } = useTranslation()

  // The preloader stands alone only before the first items arrive; on a later reload the list
  // stays and shows itself refreshing. Missing items after loading mean failure, so the message is
  // passed and pulling down tries again. An empty array is a good answer without entries, and
  // brings the art with no message.
  return (
    <View style={styles.frame}>
      {!items && isLoading ? (
        <Preloader showPreloader isConfined />
      ) : (
        <NewestFirstList
          {...list}
          data={items ?? []}
          keyExtractor={({ uid }) => uid}
          refreshing={isLoading}
          onRefresh={() => reload()}
          onEndReached={loadMore}
          onEndReachedThreshold={0.5}
          ListEmptyComponent={<View style={styles.empty}>{emptyArt}</View>}
          message={items ? undefined : unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain'))}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: bgDefault },
  empty: { alignItems: 'center', paddingTop: 80 },
})
