/*
 * Shows the state of useSharedContent in a bottom sheet: a loader while files are being prepared,
 * then the Timeline chooser with the shared drafts. Dismissing, removing and saving go back to
 * that hook, which owns the drafts; only the id of the previewed draft is kept here. The preview
 * lies beside the sheet, not in it, and opens on a long press.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { later } from '@/components/loading/later'
import { missingSheet } from '@/components/loading/missingSheet'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import { useSharedContent } from './useSharedContent'

const MultiTimelineModal = later(() => import('@/components/multiTimeline/MultiTimelineModal'), 'MultiTimelineModal')
const ScaleModal = later(
  () => import('@/components/devicePhotos/ScaleModal'),
  'ScaleModal',
  null,
  missingSheet(({ onClose }) => ({ isShown: true, onDismiss: onClose })),
)

/** Takes photos and videos that the person shares from other apps, and asks for their Timelines. */
export function ShareToAppObserver() {
  const { t } = useTranslation()
  // The hook itself only sets isSaving back to false once a save has ended, so raising it is left
  // to the modal, which gets the setter. While it is true, remove does nothing.
  const { isShown, isPreparing, isSaving, setIsSaving, chosen, remove, leave, save } = useSharedContent()
  const [previewedId, setPreviewedId] = useState<string>()
  // Looked up anew at each render, so the preview goes away when its draft leaves the list, and
  // follows along when a save puts another draft with the same id in its place.
  const previewed = chosen.find(({ id }) => id === previewedId)

  return (
    <>
      <BottomSheet
        isShown={isShown}
        height="90%"
        isClosable={!isSaving}
        label={t('multiTimelineModalTitle')}
        onDismiss={leave}
      >
        {isPreparing ? (
          <View style={styles.preparing}>
            <Preloader showPreloader isConfined />
          </View>
        ) : (
          <MultiTimelineModal
            selectedItemsCount={chosen.length}
            selectedImages={chosen}
            showSelectedImageList
            onPressSelectedImage={remove}
            onLongPressSelectedImage={({ id }) => {
              setPreviewedId(id)
              impact('heavy')
            }}
            onSaveToTimelines={save}
            isLoading={isSaving}
            setIsLoading={setIsSaving}
          />
        )}
      </BottomSheet>
      {previewed && (
        <ScaleModal asset={{ ...previewed, uri: previewed.link }} onClose={() => setPreviewedId(undefined)} />
      )}
    </>
  )
}

const styles = StyleSheet.create({ preparing: { flex: 1 } })
