/*
 * Lists the upload queue from the store and lets the person retry or discard what is in it.
 * Discarding takes two steps: a row's cross or the menu puts items into toDiscard, which opens the
 * confirmation, and only its button calls discardUploads. Retrying goes straight to retryUploads.
 * UploadList joins each item with its progress, names and album data. It reads these from the
 * store itself, so a step in the progress does not render the header and the modal again.
 */
import { useNavigation } from '@react-navigation/native'
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeOut, LinearTransition } from 'react-native-reanimated'
import { requestFailedPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Header } from '@/components/headers/Header'
import { Warning } from '@/components/icons/Warning'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { RichText } from '@/components/RichText'
import { Text } from '@/components/Text'
import { alertDefault, bgDefault, FONT_MONTSERRAT, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { AnimatedUploadButton } from '@/components/widgets/AnimatedUploadButton'
import { ListMessage } from '@/components/widgets/ListMessage'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { type RootState, type UploadQueueItem, useCustomSelector, WorkflowRunner } from '@/store'
import { discardUploads, retryUploads } from '@/workflows/uploads/discardUploads'
import { isFailed, uploadKey } from '@/workflows/uploads/uploadQueue'
import { UploadItem } from './UploadItem'
import { useLostFiles } from './useLostFiles'

/**
 * One shared array, because a new [] from the selector would differ at each render: useLostFiles
 * would run its effect again, set a new Set, and so cause the next render without end.
 */
const none: UploadQueueItem[] = []

/** What is on its way to the family, and what did not get there. */
export function UploadManagerScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const queue = useCustomSelector((state) => state.timelineUploadingQueue ?? none)
  const [isMenuOpen, setIsMenuOpen] = useState(false)
  // Undefined while nothing is being asked. A list, be it one item or the whole queue, opens the
  // confirmation.
  const [toDiscard, setToDiscard] = useState<UploadQueueItem[]>()
  const [isDiscarding, run] = useBusy()
  // Counts lost files as well. The menu offers to retry all only while failedCount exceeds
  // lost.size: with 3 failed and 1 lost it does, with 2 and 2 the callback is undefined. An effect
  // fills lost in later, so it can lag behind the queue for a moment.
  const failedCount = queue.filter(isFailed).length
  const lost = useLostFiles(queue)

  const discard = () =>
    run(async () => {
      // Closes the modal at once. The next line still sees the old list, as a state setter does
      // not change the value this render has captured.
      setToDiscard(undefined)
      if (toDiscard && !(await discardUploads(toDiscard))) requestFailedPopUp()
    })
  const discardAll = async () => {
    setIsMenuOpen(false)
    setToDiscard(await WorkflowRunner.run(['effects', 'getUploadingQueue']))
  }

  return (
    <View style={styles.screen}>
      <Header
        renderCross
        buttonColor={white}
        outerStyle={styles.header}
        titleText={t('uploadManager.headerTitle')}
        onPress={navigation.goBack}
        rightItem={
          queue.length > 0 && (
            <MiniMenuButton
              modalState={isMenuOpen}
              setModalState={setIsMenuOpen}
              iconWrapperButtonStyle={styles.menu}
              itemsConfiguration={{
                retryAllCallback: failedCount > lost.size ? () => retryUploads(queue) : undefined,
                cancelAllCallback: discardAll,
                typeOfEnterExitAnimation: 'rightCorner',
              }}
            />
          )
        }
      />
      {queue.length ? (
        <UploadList queue={queue} failedCount={failedCount} lost={lost} onDelete={(item) => setToDiscard([item])} />
      ) : (
        <ListMessage>{t('uploadManager.emptyLabel')}</ListMessage>
      )}
      <ConfirmModal
        stateModal={!!toDiscard}
        closeModal={() => setToDiscard(undefined)}
        icon={<Warning />}
        title={t('uploadManager.discardTitle')}
        description={t('uploadManager.discardBody')}
        buttonTitle={t('uploadManager.discardButton')}
        onConfirmPress={discard}
        extraButton={
          <CustomPressable
            title={t('Cancel')}
            buttonStyle={styles.cancel}
            titleStyle={styles.cancelTitle}
            onPress={() => setToDiscard(undefined)}
          />
        }
      />
      <Preloader showPreloader={isDiscarding} />
    </View>
  )
}

interface UploadListProps {
  queue: UploadQueueItem[]
  failedCount: number
  lost: ReturnType<typeof useLostFiles>
  onDelete: (item: UploadQueueItem) => void
}

function UploadList({ queue, failedCount, lost, onDelete }: UploadListProps) {
  const { t } = useTranslation()
  // The store holds the progress of one item at a time, told apart by its uploadKey. With one file
  // at 40 and two others waiting, the rows show 40, 0 and 0.
  const progress = useCustomSelector((state) => state.uploadProgressData)
  const albumsData = useCustomSelector((state) => state.albumsData)
  const nicknamesMap = useNicknames()

  return (
    <Animated.FlatList
      data={queue}
      keyExtractor={uploadKey}
      itemLayoutAnimation={LinearTransition.duration(200)}
      contentContainerStyle={styles.list}
      ListHeaderComponent={
        <View style={styles.summary}>
          <AnimatedUploadButton isBlack renderError={failedCount > 0} />
          <Text variant="medium14">
            <RichText tags={countLook}>
              {t('uploadManager.progressText', { count: queue.length - failedCount })}
            </RichText>
            {failedCount > 0 && ' • '}
            {failedCount > 0 && (
              <Text variant="semiBold14" style={styles.errors}>
                {t('uploadManager.errorText', { count: failedCount })}
              </Text>
            )}
          </Text>
        </View>
      }
      renderItem={({ item }) => (
        <Animated.View exiting={FadeOut.duration(150)}>
          <UploadItem
            item={item}
            nicknamesMap={nicknamesMap}
            {...placeInAlbums(item, albumsData)}
            progressValue={progress?.id === uploadKey(item) ? progress.progressValue : 0}
            isLost={lost.has(item.mediaId)}
            onRetry={(item) => retryUploads([item])}
            onDelete={onDelete}
          />
        </Animated.View>
      )}
    />
  )
}

/**
 * Own and followed subjects share one map from timelineId to name. Where an id is in both lists
 * the followed entry wins, because a Map keeps the last value given for a key. The same map is
 * kept until one of the lists changes.
 */
function useNicknames() {
  const own = useCustomSelector((state) => state.accountSubjects)
  const followed = useCustomSelector((state) => state.followingAccountSubjects)
  return useMemo(
    () => new Map([...own, ...followed].map(({ timelineId, name }) => [timelineId, name])),
    [own, followed],
  )
}

function placeInAlbums(item: UploadQueueItem, albumsData: RootState['albumsData']) {
  // UploadItem names the Timeline itself for such a post and does not use these two.
  if (item.isTimelinePost) return { albumName: '', collectionName: '' }
  const { timelineId, albumUid, cardId = '' } = item.uploadData
  const albums = albumsData?.[timelineId]
  // An albumUid is sought under brisvale first and under custom only if it is not there. When the
  // album or the card is not in the store, its name falls back to '' and UploadItem leaves it out
  // of the title.
  const album = albums?.brisvale?.[albumUid] ?? albums?.custom?.[albumUid]
  return {
    albumName: album?.metadata?.name ?? '',
    collectionName: album?.albumCards.items[cardId]?.metadata?.name ?? '',
  }
}

const countLook = { bold: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD } }

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  header: { backgroundColor: bgDefault },
  menu: { backgroundColor: white },
  list: { paddingBottom: 200 },
  summary: { flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: 15, marginBottom: 12 },
  errors: { color: alertDefault },
  cancel: { marginTop: 20 },
  cancelTitle: { fontSize: 16, lineHeight: 20 },
})
