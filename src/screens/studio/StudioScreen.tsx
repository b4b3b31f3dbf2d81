/*
 * Shows the studio's header, its tabs and the page of the chosen tab. The tab index is the shared
 * state: taps, route params and a rising badge all set it, while the editor and the books can hold
 * back the badge's switch by reporting that they are occupied. Route requests are taken back once
 * they are followed. Two hooks beside the screen refresh data on focus and open a waiting surprise
 * film.
 */
import { type RouteProp, useFocusEffect, useIsFocused, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback, useMemo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import { Screens } from '@/analytics/names'
import type { StudioTabParams } from '@/bridge/routes'
import { GemsHeader } from '@/components/headers/GemsHeader'
import { useScreenView } from '@/components/navigation/useScreenView'
import { useSetParams } from '@/components/navigation/useSetParams'
import { bgDefault } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { PillTabs } from '@/components/widgets/PillTabs'
import { useTranslation } from '@/localization/translate'
import { type StudioTemplate, store, useCustomSelector, WorkflowRunner } from '@/store'
import { useStudioVideos } from '@/workflows/studio/useStudioVideos'
import { PhotobookTab } from './books/PhotobookTab'
import { EditorTab } from './editor/EditorTab'
import { withSteps } from './templates/steps'
import { TemplatesTab } from './templates/TemplatesTab'
import { YourVideosTab } from './videos/YourVideosTab'

/**
 * These are positions in both `pages` and `titles`, so all three must keep the same order. Books
 * come last because they can be absent without moving the others.
 */
const tabAt = { editor: 0, templates: 1, videos: 2, books: 3 } as const

/** Where a family's photos become films, are made prettier, and are printed. */
export function StudioScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<StudioTabParams, 'Studio'>>()
  const setParams = useSetParams<'Studio'>()
  const gems = useCustomSelector((state) => state.gems) ?? 0
  const badge = useCustomSelector((state) => state.studioBadge) ?? 0
  const { autocompleteTemplateFields } = useStudioVideos()
  const hasBooks = useCustomSelector((state) => state.allowBookPrinting)
  const stored = useCustomSelector((state) => state.studioTemplates)
  const templates = useMemo(() => stored?.map(withSteps), [stored])
  const [tab, setTab] = useState<number>(tabAt.editor)
  /** Somebody is picking a photo or ordering a book: nothing takes that away. */
  const [isOccupied, setIsOccupied] = useState(false)
  useArrival()
  useSurprise()

  // Remembers a badge that has not yet led to the videos tab. As a ref, it can change without
  // another render.
  const hasNews = useRef(false)

  // This stands before the next block, which reads the flag for the same change of the badge.
  useWhenever([badge], () => {
    hasNews.current = badge > 0
  })
  // A badge that goes from 0 to 1 while somebody is occupied leaves the flag set, and the switch
  // follows when they are done. Clearing it makes the switch happen once: otherwise each later end
  // of an occupation would lead to the videos again.
  useWhenever([badge, isOccupied], () => {
    if (!hasNews.current || isOccupied) return
    hasNews.current = false
    setTab(tabAt.videos)
  })

  const personalize = (template: StudioTemplate) =>
    navigation.navigate('PersonalizeScreen', { template: autocompleteTemplateFields(template) })
  const play = (template: StudioTemplate) => {
    if (template.videoUrl) navigation.navigate('VideoPlayerModal', { template })
  }

  // If both are asked for, the videos win. Resetting the params lets the same request come again,
  // and the guard ends the run that the reset itself causes.
  useWhenever([params?.shouldLandOnVideos, params?.shouldLandOnPavrinTemplate], () => {
    if (!params?.shouldLandOnVideos && !params?.shouldLandOnPavrinTemplate) return
    setTab(params.shouldLandOnVideos ? tabAt.videos : tabAt.templates)
    setParams({ shouldLandOnVideos: false, shouldLandOnPavrinTemplate: false })
    // `params` still holds the values from before the reset, so the choice can be read from it
    // here.
    if (!params.shouldLandOnVideos) openFirst()
  })
  // The editor's tab takes the request up. A film that got ready may have brought another one on screen.
  useWhenever([params?.shouldOpenImgly], () => {
    if (params?.shouldOpenImgly) setTab(tabAt.editor)
  })
  // Only what is missing is fetched, both at once. The store is read again afterwards because the
  // first snapshot doesn't have the new templates.
  const openFirst = async () => {
    const { studioTemplates, studioPickerData } = store.getState()
    await Promise.all([
      !studioTemplates && WorkflowRunner.run(['studio', 'getStudioTemplates']),
      !studioPickerData && WorkflowRunner.run(['studio', 'getAccountPhotos']),
    ])
    const [first] = store.getState().studioTemplates ?? []
    // The wait may have been long enough for somebody to go elsewhere, and then nothing opens over
    // that screen. Templates from the store still need their steps.
    if (first && navigation.isFocused()) personalize(withSteps(first))
  }

  // Only the page at the current index is rendered, so leaving a tab unmounts it. Without books
  // the last entry is no element and has no title that leads to it.
  const pages = [
    <EditorTab key="editor" onOccupied={setIsOccupied} />,
    <TemplatesTab key="templates" templates={templates} onPlay={play} onPersonalize={personalize} />,
    <YourVideosTab
      key="videos"
      handleBrowseTemplates={() => setTab(tabAt.templates)}
      handleStartEditTemplate={personalize}
      templatesData={templates?.slice(0, 3) ?? []}
    />,
    hasBooks && <PhotobookTab key="books" onOccupied={setIsOccupied} />,
  ]
  const titles = [
    { title: t('studioImageEditor') },
    { title: t('studioMovieTemplates') },
    { title: t('studioYourMovies.title'), isBadged: badge > 0 },
    ...(hasBooks ? [{ title: t('studioPhotobook') }] : []),
  ]

  return (
    <View testID="studioScreen" style={styles.screen}>
      <GemsHeader headerTitle={t('Studio')} gems={gems} />
      <PillTabs tabs={titles} index={tab} onPress={setTab} />
      <View style={styles.page}>{pages[tab]}</View>
    </View>
  )
}

/** Each time somebody comes here, what they can choose from is brought up to date. */
function useArrival() {
  useScreenView(Screens.Studio)
  // The callback must stay the same between renders, or the effect would run again on each render
  // while the screen is in focus.
  useFocusEffect(
    useCallback(() => {
      logAppsflyerEvent(AppsflyerEvent.studio)
      // Gems are asked for when there are none or they aren't known yet, the photos on each visit.
      if (!store.getState().gems) WorkflowRunner.run(['iap', 'updateMe'])
      WorkflowRunner.run(['studio', 'getAccountPhotos'])
    }, []),
  )
}

/** A film that nobody has ordered greets whoever comes back. */
function useSurprise() {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const isWaiting = useCustomSelector((state) => state.showStudioSurpriseVideo && !!state.studioSurpriseVideo)

  // Both conditions must hold: a film that arrives while another screen is in front waits until
  // this one has the focus again.
  useWhenever([isWaiting, isFocused], () => {
    if (!isWaiting || !isFocused) return
    const timer = setTimeout(() => navigation.navigate('SurpriseVideoModal'))
    return () => clearTimeout(timer)
  })
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  page: { flex: 1 },
})
