/*
 * Lists the latest additions as a row of tiles under a heading, or renders nothing when there are
 * none to show. To keep the opening light it mounts the first few tiles, and the rest once
 * useIsOpened turns true.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useIsOpened } from '@/components/loading/afterOpening'
import { Text } from '@/components/Text'
import { Strip } from '@/components/widgets/Strip'
import { useTranslation } from '@/localization/translate'
import type { RecentlyAddedEntry } from '@/store'
import { HighlightTile } from './HighlightTile'

/** So many fit on the screen at a time. */
const inView = 3

/** What was added to the albums last. */
export const HighlightsStrip = memo(function HighlightsStrip({ data }: { data: readonly RecentlyAddedEntry[] }) {
  const { t } = useTranslation()
  // Of 8 entries, 3 are rendered while this is false and 8 afterwards, as slice with an undefined
  // end goes to the end of the list.
  const isOpened = useIsOpened()
  // HighlightTile reads the name and ids of the card without a check, so entries that have none
  // must be dropped here.
  const shown = data.filter(({ albumCollection }) => albumCollection)
  if (!shown.length) return null
  return (
    <View>
      <Text variant="bold16" role="heading" style={styles.title}>
        {t('highlightsSectionTitle')}
      </Text>
      <Strip bounces={false} overScrollMode="never" contentContainerStyle={styles.row}>
        {shown.slice(0, isOpened ? undefined : inView).map((item) => (
          <HighlightTile key={item.id} itemData={item} />
        ))}
      </Strip>
    </View>
  )
})

const styles = StyleSheet.create({
  title: { marginHorizontal: 15 },
  row: { minWidth: '100%', paddingTop: 10, paddingHorizontal: 10, paddingBottom: 20 },
})
