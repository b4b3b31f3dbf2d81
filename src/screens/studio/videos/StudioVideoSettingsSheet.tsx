/*
 * Shows the title and picture of one film with three things to do: play it, share it or delete it.
 * Playing and sharing close the sheet first and then go on with the film they were given. Deleting
 * asks in a second modal, runs the workflow, and closes the sheet only if that succeeded. The
 * parent owns whether the sheet is open; the only state kept here is the open question and the
 * running deletion.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { requestFailedPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { NewShare } from '@/components/icons/menu/NewShare'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { Text } from '@/components/Text'
import { btnDisabled, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import { type StudioVideo, WorkflowRunner } from '@/store'
import { PlayButton } from '../PlayButton'
import { useCardsSizes } from '../useCardsSizes'

interface StudioVideoSettingsSheetProps {
  /**
   * It must stay a real film for as long as the sheet is drawn, also while it slides away, since
   * the title and the picture are read from it on each render.
   */
  videoData: StudioVideo
  closeModal: () => void
  /**
   * Called after closeModal, so it may not count on the sheet being open.
   */
  onShare: (video: StudioVideo) => void
}

/** What can be done with a film, as the content of a sheet. */
export function StudioVideoSettingsSheet({ videoData, closeModal, onShare }: StudioVideoSettingsSheetProps) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const sizes = useCardsSizes()
  // Pressing the row for deleting only sets this; nothing is deleted before the answer. The modal
  // gets the setter itself and so puts the question away without help from the sheet.
  const [isAsking, setIsAsking] = useState(false)
  const [isDeleting, run] = useBusy()
  const { uid, title, thumbnailUrl } = videoData

  // The sheet is asked to close before the player opens, so that it does not stay open over the
  // film. The film comes from the props of this render, so closing cannot take it away in between.
  const play = () => {
    closeModal()
    navigation.navigate('VideoPlayerModal', { video: videoData })
  }
  const share = () => {
    closeModal()
    onShare(videoData)
  }
  // Goes through useBusy so that the modal can show that the deletion is under way.
  const remove = () =>
    run(async () => {
      // A falsy result counts as a failure: the pop-up tells of it and the sheet stays, so the
      // user can try again.
      if (await WorkflowRunner.run(['studio', 'deleteStudioVideo'], { accountVideoUid: uid })) closeModal()
      else requestFailedPopUp()
    })

  // A film without a thumbnail skips getCachedUrl and leaves the grey background to be seen behind
  // the play button. The button is sized from the picture: in a window 390 wide that is about
  // 145.6 / 2.2, or 66.
  return (
    <View style={styles.sheet}>
      <Text role="heading" variant="semiBold14" numberOfLines={2} style={styles.title}>
        {title}
      </Text>
      <View
        style={[
          styles.picture,
          {
            width: sizes.SETTINGS_VIDEO_IMAGE_WIDTH,
            height: sizes.SETTINGS_VIDEO_IMAGE_HEIGHT,
            borderWidth: sizes.SETTINGS_VIDEO_IMAGE_BORDER_WIDTH,
          },
        ]}
      >
        <Image
          source={thumbnailUrl && getCachedUrl(thumbnailUrl)}
          accessibilityLabel=""
          style={StyleSheet.absoluteFill}
        />
        <PlayButton name={title} size={sizes.SETTINGS_VIDEO_IMAGE_WIDTH / 2.2} isFilled={false} onPress={play} />
      </View>
      <View style={styles.rows}>
        <CustomPressable buttonStyle={styles.row} onPress={share}>
          <Text variant="medium14">{t('studioSettingsModalShareButtonTitle')}</Text>
          <NewShare width={24} height={24} />
        </CustomPressable>
        <CustomPressable buttonStyle={styles.row} onPress={() => setIsAsking(true)}>
          <Text variant="medium14">{t('studioSettingsModalDeleteButtonTitle')}</Text>
          <LineIcon name="bin" />
        </CustomPressable>
      </View>
      <ConfirmModal
        stateModal={isAsking}
        closeModal={setIsAsking}
        icon={<Warning />}
        title={t('Caution')}
        description={t('deleteAlbumCardMediaText')}
        isBusy={isDeleting}
        onConfirmPress={remove}
      />
    </View>
  )
}

/**
 * The picture centres the play button by its own alignment, while the image lies absolutely under
 * it and takes no room. The rows stretch over the rest of the sheet, so their white reaches the
 * bottom.
 */
const styles = StyleSheet.create({
  sheet: { flex: 1, alignItems: 'center', paddingTop: 6 },
  title: { marginHorizontal: 25, lineHeight: 20, textAlign: 'center' },
  picture: {
    marginTop: 16,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderColor: white,
    borderRadius: 10,
    backgroundColor: btnDisabled,
    boxShadow: '0 2px 12px #25193426',
  },
  rows: {
    flex: 1,
    alignSelf: 'stretch',
    gap: 13,
    marginTop: 20,
    paddingHorizontal: 25,
    paddingTop: 10,
    backgroundColor: white,
  },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    height: 44,
    borderBottomWidth: 0.75,
    borderBottomColor: btnDisabled,
  },
})
