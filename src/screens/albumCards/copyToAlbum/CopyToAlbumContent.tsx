/*
 * Puts together the sheet for copying: a title, a preview of the post and two tabs, one with the
 * albums and one with a placeholder. The tab shown is local state that an effect mirrors into the
 * store. On the way it also asks for album covers if the store has none.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ComingSoonPanel } from '@/components/albums/ComingSoonPanel'
import { TAB_SWITCHER_HEIGHT } from '@/components/albums/layoutSizes'
import { Text } from '@/components/Text'
import { TabPages } from '@/components/widgets/TabPages'
import { useTranslation } from '@/localization/translate'
import { useWindowWidth } from '@/platform/device/deviceSize'
import { StateHelper, useCustomSelector, WorkflowRunner } from '@/store'
import { CopyToAlbumAlbums } from './CopyToAlbumAlbums'
import { CopyToAlbumPostPreview } from './CopyToAlbumPostPreview'

/** Where a post of the Timeline can be copied to. */
export function CopyToAlbumContent() {
  const { t } = useTranslation()
  const width = useWindowWidth()
  const [page, setPage] = useState(0)
  useCovers()

  useEffect(() => {
    // Runs on mount as well, so the store agrees with the first page from the start: page 0 gives
    // 'brisvale', page 1 'custom'.
    StateHelper.setIn(['activeAlbumsTab'], page ? 'custom' : 'brisvale')
  }, [page])

  return (
    <View style={styles.sheet}>
      <Text variant="bold16" role="heading" style={styles.title}>
        {t('copyToAlbum')}
      </Text>
      <CopyToAlbumPostPreview />
      <TabPages
        index={page}
        onChange={setPage}
        height={TAB_SWITCHER_HEIGHT}
        tabs={[
          { title: t('Brisvale'), page: () => <CopyToAlbumAlbums /> },
          {
            title: t('otherMoments'),
            // Scales with the window: at a width of 400 the icon is 92 on each side.
            page: () => <ComingSoonPanel iconSize={{ width: 0.23 * width, height: 0.23 * width }} />,
          },
        ]}
      />
    </View>
  )
}

/** Who makes a new folder here chooses a cover for it. */
function useCovers() {
  const hasCovers = useCustomSelector((state) => !!state.albumCovers?.length)
  useEffect(() => {
    // An empty list counts as none. If the answer is empty, too, `hasCovers` stays false and the
    // effect does not run again, so this cannot loop.
    if (!hasCovers) WorkflowRunner.run(['albums', 'getCovers'], { skip: 0, take: 20 })
  }, [hasCovers])
}

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  title: { textAlign: 'center' },
})
