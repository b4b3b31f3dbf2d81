/*
 * Draws a sheet with three ways on from limited photo access: the settings, another selection of
 * photos, or the present selection. The caller owns the ref and presents the sheet through it, as
 * no `isShown` is passed. Selecting photos and keeping the present ones both end in `goOn`, which
 * reports an outcome to the caller. Opening the settings or the explanation only dismisses the
 * sheet and leads elsewhere.
 */
import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { useTranslation } from '@/localization/translate'
import { permissions } from '@/platform/device/permissions'
import { SolidButton } from '../buttons/SolidButton'
import type { BottomSheetRef } from '../sheets/BottomSheet'
import { NoticeSheet } from '../sheets/NoticeSheet'
import { btnDefault, horizontalScale, transparent } from '../tokens'
import { PermissionsImagesLimitedImage } from './PermissionPictures'

/** Tells the caller to go on to its picker. */
interface Outcome {
  /**
   * Both fields are literal types, so there is just one outcome that a caller can receive.
   */
  disableBackButton: false
  closeBottomSheetPermissionsImagesLimited: true
}

interface BottomSheetPermissionsImagesLimitedProps {
  bottomSheetRef: RefObject<BottomSheetRef | null>
  /** The person is content with the photos that the app may see. */
  onDismiss?: (outcome: Outcome) => void
}

/** Offers who allows only some photos to allow them all, or others. */
export function BottomSheetPermissionsImagesLimited({
  bottomSheetRef,
  onDismiss,
}: BottomSheetPermissionsImagesLimitedProps) {
  const { t } = useTranslation()
  const learn = t('bottomSheetPermissionsImagesLimitedAccessLearnMoreButtonTitle')
  // The ref is empty while no sheet is mounted, and then this does nothing.
  const dismiss = () => bottomSheetRef.current?.dismiss()

  // The caller is told before the sheet is asked to go, so its handler runs while the sheet may
  // still be up.
  const goOn = () => {
    onDismiss?.({ disableBackButton: false, closeBottomSheetPermissionsImagesLimited: true })
    dismiss()
  }
  // Answers the <touch> span that is appended to the description. `onDismiss` is not called, as
  // nothing has been decided yet.
  const learnMore = () => {
    dismiss()
    rootNavigate('ImagesLimitedVSFull')
  }
  const allowAll = () => {
    dismiss()
    permissions.openSettings()
  }
  // `goOn` waits until the selection has ended. If `selectPhotos` rejects, the sheet stays and the
  // caller is told nothing.
  const selectPhotos = async () => {
    await permissions.selectPhotos()
    goOn()
  }

  return (
    <NoticeSheet
      ref={bottomSheetRef}
      isClosable={false}
      picture={<PermissionsImagesLimitedImage />}
      title={t('bottomSheetPermissionsImagesLimitedAccessTitle')}
      description={`${t('bottomSheetPermissionsImagesLimitedAccessDescription')} <touch>${learn}</touch>`}
      onTouch={learnMore}
      descriptionStyle={styles.description}
      onClose={dismiss}
    >
      <View style={styles.buttons}>
        <SolidButton
          title={t('bottomSheetPermissionsImagesLimitedAccessAllowFullAccessButtonTitle')}
          titleSize={titleSize}
          func={allowAll}
        />
        <SolidButton
          title={t('bottomSheetPermissionsImagesLimitedAccessSelectIndividualButtonTitle')}
          titleSize={titleSize}
          color={transparent}
          borderColor={btnDefault}
          borderWidth={2}
          func={selectPhotos}
        />
        <SolidButton
          title={t('bottomSheetPermissionsImagesLimitedAccessKeepCurrentButtonTitle')}
          titleSize={titleSize}
          color={transparent}
          func={goOn}
        />
      </View>
    </NoticeSheet>
  )
}

/**
 * Read only when the component renders, by which time the module has been evaluated, so it may
 * stand below its use.
 */
const titleSize = horizontalScale(16)

const styles = StyleSheet.create({
  description: { fontSize: horizontalScale(14) },
  buttons: { marginTop: 8, gap: 8 },
})
