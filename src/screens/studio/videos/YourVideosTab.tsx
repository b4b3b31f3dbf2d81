/*
 * Lists the films of the family under a heading, with suggested templates below, and opens a sheet
 * for the film whose menu was tapped. The state holds only the uid of that film; the film itself
 * is looked up in the current list on each render. The sheet is open while the lookup finds
 * something, and it goes on drawing the last film found while it closes. Playing also marks a film
 * as seen.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ArrowChevron } from '@/components/icons/ArrowChevron'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { bgDefault, HIT_SLOP } from '@/components/tokens'
import { useShare } from '@/components/useShare'
import { useStableCallback } from '@/components/useStableCallback'
import { Preloader } from '@/components/widgets/Preloader'
import { StillToLoad } from '@/components/widgets/StillToLoad'
import { useTranslation } from '@/localization/translate'
import { useLatestOf } from '@/screens/studio/useLatestOf'
import type { StudioTemplate, StudioVideo } from '@/store'
import { useStudioVideos } from '@/workflows/studio/useStudioVideos'
import { MARGIN } from '../useCardsSizes'
import { ExploreTemplatesItem } from './ExploreTemplatesItem'
import { StudioVideoSettingsSheet } from './StudioVideoSettingsSheet'
import { VideoListItem } from './VideoListItem'

interface YourVideosTabProps {
  /**
   * Called by the link beside the heading of the suggestions.
   */
  handleBrowseTemplates: () => void
  handleStartEditTemplate: (template: StudioTemplate) => void
  /** The first ones, as suggestions. */
  templatesData: readonly StudioTemplate[]
}

/** The films of the family, and what the next one could be made from. */
export function YourVideosTab(props: YourVideosTabProps) {
  const { handleBrowseTemplates, handleStartEditTemplate, templatesData } = props
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Undefined until the films are loaded, which is not the same as an empty list: the heading and
  // the empty state below both tell them apart.
  const { videos, getVideos, markVideo } = useStudioVideos()
  // A uid and not the film, so that the sheet shows the film as the list has it now, and closes by
  // itself when the film is gone from the list.
  const [chosen, setChosen] = useState<string>()
  const { shareLoading, handleVideoShare } = useShare()
  const settingsOf = videos?.find(({ uid }) => uid === chosen)
  // Tapping a menu makes both values the film. Closing makes settingsOf undefined at once, which
  // starts the slide, while this one still holds the film and keeps the sheet from going blank.
  const shown = useLatestOf(settingsOf)

  // One function for all cards, which lets their memo work, while it still searches the latest
  // list. A uid that is no longer there does nothing.
  const play = useStableCallback((uid: string) => {
    const video = videos?.find((each) => each.uid === uid)
    if (!video) return
    navigation.navigate('VideoPlayerModal', { video })
    if (video.isSeen === 0) markVideo(uid)
  })
  // The menu is offered only on cards with a videoUrl, so the fallback is there for the type,
  // which allows none.
  const share = ({ uid, videoUrl }: StudioVideo) =>
    handleVideoShare({ file_path: getCachedUrl(videoUrl ?? ''), mediaId: uid })

  // Before loading, the heading has no number and the empty list holds the loader. After it, a
  // family without films sees a count of 0 and no loader, since an empty array is truthy. The
  // suggestions are the footer, so they are there in both cases. Whether the sheet is open follows
  // settingsOf, but its label and content follow shown; using one for both would break the closing
  // or never close it.
  return (
    <View style={styles.tab}>
      <FlatList
        data={videos ?? []}
        keyExtractor={({ uid }, index) => uid || String(index)}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <Text role="heading" variant="bold16">
            {t('studioYourMovies.title')}
            {videos && ` · ${videos.length}`}
          </Text>
        }
        ListEmptyComponent={videos ? undefined : <StillToLoad load={getVideos} />}
        renderItem={({ item: { uid, title, thumbnailUrl, videoUrl, isSeen } }) => (
          <VideoListItem
            uid={uid}
            title={title}
            thumbnailUrl={thumbnailUrl}
            videoUrl={videoUrl}
            isSeen={isSeen}
            onPlay={play}
            onMenuTap={setChosen}
          />
        )}
        ListFooterComponent={
          <View style={styles.footer}>
            <View style={styles.row}>
              <Text role="heading" variant="bold16">
                {t('studioYourMovies.subTitle')}
              </Text>
              <CustomPressable hitSlop={HIT_SLOP.middle} buttonStyle={styles.link} onPress={handleBrowseTemplates}>
                <Text variant="semiBold14">{t('seeAll')}</Text>
                <View style={styles.arrow}>
                  <ArrowChevron strokeWidth={2.5} width={22} height={22} />
                </View>
              </CustomPressable>
            </View>
            <View style={styles.suggestions}>
              {templatesData.map((template) => (
                <ExploreTemplatesItem key={template.uid} template={template} onTap={handleStartEditTemplate} />
              ))}
            </View>
          </View>
        }
      />
      <Preloader showPreloader={shareLoading} />
      <BottomSheet
        isShown={!!settingsOf}
        height="55%"
        background={bgDefault}
        label={shown?.title ?? t('studioYourMovies.title')}
        onDismiss={() => setChosen(undefined)}
      >
        {shown && (
          <StudioVideoSettingsSheet videoData={shown} closeModal={() => setChosen(undefined)} onShare={share} />
        )}
      </BottomSheet>
    </View>
  )
}

/**
 * The suggestions have no gap of their own: the tiles are narrower than a third of the row, and
 * what is left over is shared out between them.
 */
const styles = StyleSheet.create({
  tab: { flex: 1 },
  list: { padding: MARGIN, paddingBottom: MARGIN + 35 },
  footer: { marginTop: 25 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  link: { flexDirection: 'row' },
  arrow: { transform: [{ rotate: '-90deg' }] },
  suggestions: { flexDirection: 'row', justifyContent: 'space-between' },
})
