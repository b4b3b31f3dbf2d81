import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import { type Ref, useState } from 'react'
import { useTranslation } from '@/localization/translate'
import { RefreshControl } from '@/platform/views/RefreshControl'
import { ListMessage } from './ListMessage'

interface NewestFirstListProps<T> extends Omit<FlashListProps<T>, 'refreshControl'> {
  ref?: Ref<FlashListRef<T>>
  refreshing: boolean
  onRefresh: () => void
  /** Stands where there is nothing to show, in the place of `ListEmptyComponent`. */
  message?: string
}

/** A list that grows at its top while people read it. They see what comes, unless they are further down. */
export function NewestFirstList<T>({ refreshing, onRefresh, message, ...list }: NewestFirstListProps<T>) {
  const { t } = useTranslation()
  const [isAtTop, setIsAtTop] = useState(true)

  return (
    <FlashList
      {...list}
      maintainVisibleContentPosition={isAtTop ? followsTheTop : keepsItsPlace}
      onScroll={({ nativeEvent }) => setIsAtTop(nativeEvent.contentOffset.y < 20)}
      refreshControl={<RefreshControl refreshing={refreshing} label={t('refresh')} onRefresh={onRefresh} />}
      ListEmptyComponent={message ? <ListMessage>{message}</ListMessage> : list.ListEmptyComponent}
    />
  )
}

const followsTheTop = { disabled: true }
const keepsItsPlace = {}
