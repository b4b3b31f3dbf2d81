/*
 * Draws one row of the upload queue: the picture, whose it is and where it goes, and a button to
 * discard it. Under the title stands either a progress bar or, once the upload has failed, a way
 * to retry it or the note that its file is lost. The row keeps no state: progress, names and the
 * lost mark come from the list, and retrying or discarding hands the item back through the
 * callbacks.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { AlertMark } from '@/components/icons/marks/AlertMark'
import { ThinCross } from '@/components/icons/ThinCross'
import { RichText } from '@/components/RichText'
import { Text, TextSpan } from '@/components/Text'
import { accentDefault, bgDefault, FONT_MONTSERRAT, HIT_SLOP, textStyles, txtQuiet, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import type { UploadQueueItem } from '@/store'
import { isFailed } from '@/workflows/uploads/uploadQueue'
import { UploadPicture } from './UploadPicture'
import { UploadProgressBar } from './UploadProgressBar'

interface UploadItemProps {
  item: UploadQueueItem
  /** The names of the children and pets, by the id of their Timeline. */
  nicknamesMap: ReadonlyMap<string, string>
  /**
   * Empty for a Timeline post, and for an album that is not in the store.
   */
  albumName: string
  /** The card in that album. */
  collectionName: string
  /** Of a hundred. */
  progressValue?: number
  /** Whether its file is nowhere any more. */
  isLost: boolean
  onRetry: (item: UploadQueueItem) => void
  onDelete: (item: UploadQueueItem) => void
}

/** One file on its way: what it is, where it goes, and how far it has come. */
export function UploadItem(props: UploadItemProps) {
  const { item, nicknamesMap, albumName, collectionName, progressValue = 0, isLost, onRetry, onDelete } = props
  const { t } = useTranslation()
  // A Timeline post can go to several Timelines at once, an album item goes to the one in its
  // uploadData.
  const timelineIds = item.isTimelinePost ? (item.timelineIds ?? []) : [item.uploadData.timelineId]
  // An id without a name drops out, since flatMap flattens the empty array: two ids of which only
  // Ada's is known give ['Ada'].
  const names = timelineIds.flatMap((id) => nicknamesMap.get(id) ?? [])
  // The filter keeps the dash away when a name is missing: 'First year' and '' give 'First year',
  // not 'First year - '.
  const place = item.isTimelinePost ? t('Timeline') : [albumName, collectionName].filter(Boolean).join(' - ')

  return (
    <View style={styles.row}>
      <View>
        <UploadPicture item={item} />
        {isFailed(item) && (
          <View style={styles.alert}>
            <AlertMark />
          </View>
        )}
      </View>
      <View style={styles.about}>
        <Text variant="semiBold14" numberOfLines={2} style={styles.title}>
          <TextSpan style={styles.names}>{names.map((name) => `${name} • `).join('')}</TextSpan>
          {place}
        </Text>
        {isFailed(item) ? (
          <Failure isLost={isLost} retry={() => onRetry(item)} />
        ) : (
          <UploadProgressBar label={place} maxValue={100} value={progressValue} />
        )}
      </View>
      <CustomPressable
        aria-label={t('uploadManager.discardButton')}
        hitSlop={HIT_SLOP.regular}
        buttonStyle={styles.discard}
        onPress={() => onDelete(item)}
      >
        <ThinCross width={20} height={20} />
      </CustomPressable>
    </View>
  )
}

function Failure({ isLost, retry }: { isLost: boolean; retry: () => void }) {
  const { t } = useTranslation()
  // Another try needs the file, so a lost one gets no retry and only the discard button of the row
  // is left.
  if (isLost) {
    return (
      <Text variant="medium13" style={styles.lost}>
        {t('uploadManager.lostLabel')}
      </Text>
    )
  }
  return (
    <CustomPressable hitSlop={HIT_SLOP.middle} buttonStyle={styles.retry} onPress={retry}>
      <RichText style={styles.retryTitle} tags={retryLook}>
        {t('uploadManager.retryLabel')}
      </RichText>
    </CustomPressable>
  )
}

const retryLook = { accent: { color: accentDefault } }

/**
 * The alert hangs 6 points over the corner. That works because it is a sibling of UploadPicture,
 * whose own box cuts off whatever overflows.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 15,
    marginBottom: 10,
    padding: 12,
    borderRadius: 15,
    backgroundColor: white,
  },
  alert: { position: 'absolute', top: -6, start: -6 },
  about: { flex: 1, gap: 8 },
  title: { lineHeight: 19 },
  names: { fontFamily: FONT_MONTSERRAT.BOLD },
  retry: { alignSelf: 'flex-start' },
  retryTitle: { ...textStyles.medium13 },
  lost: { color: txtQuiet },
  discard: { width: 28, height: 28, borderRadius: 14, backgroundColor: bgDefault },
})
