import { type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { useTranslation } from '@/localization/translate'
import { permissions } from '@/platform/device/permissions'
import { CustomPressable } from '../buttons/CustomPressable'
import { BottomSheet, type BottomSheetRef } from '../sheets/BottomSheet'
import { btnDefault, horizontalScale } from '../tokens'
import { PermissionsImagesLimitedImage } from './PermissionPictures'
import { SheetContent } from './SheetContent'

/** Tells the caller to go on to its picker. */
interface Outcome {
  disableBackButton: false
  closeBottomSheetPermissionsImagesLimited: true
}

interface BottomSheetPermissionsImagesLimitedProps {
  bottomSheetRef: Ref<BottomSheetRef>
  /** The person is content with the photos that the app may see. */
  onDismiss?: (outcome: Outcome) => void
}

/** Offers who allows only some photos to allow them all, or others. */
export function BottomSheetPermissionsImagesLimited({
  bottomSheetRef,
  onDismiss,
}: BottomSheetPermissionsImagesLimitedProps) {
  const { t } = useTranslation()
  const sheet = useRef<BottomSheetRef>(null)
  const title = t('bottomSheetPermissionsImagesLimitedAccessTitle')
  const learn = t('bottomSheetPermissionsImagesLimitedAccessLearnMoreButtonTitle')
  const present = () => sheet.current?.present()
  const dismiss = async () => sheet.current?.dismiss()
  useImperativeHandle(bottomSheetRef, () => ({ present, dismiss }))

  const goOn = () => {
    onDismiss?.({ disableBackButton: false, closeBottomSheetPermissionsImagesLimited: true })
    dismiss()
  }
  const learnMore = () => {
    dismiss()
    rootNavigate('ImagesLimitedVSFull')
  }
  const allowAll = () => {
    dismiss()
    permissions.openSettings()
  }
  const selectPhotos = async () => {
    await permissions.selectPhotos()
    goOn()
  }

  const buttons = [
    {
      title: t('bottomSheetPermissionsImagesLimitedAccessAllowFullAccessButtonTitle'),
      look: styles.filled,
      onPress: allowAll,
    },
    {
      title: t('bottomSheetPermissionsImagesLimitedAccessSelectIndividualButtonTitle'),
      look: styles.outlined,
      onPress: selectPhotos,
    },
    { title: t('bottomSheetPermissionsImagesLimitedAccessKeepCurrentButtonTitle'), look: undefined, onPress: goOn },
  ]

  return (
    <BottomSheet ref={sheet} isClosable={false} handle="none" label={title}>
      <SheetContent
        hasHandle={false}
        picture={<PermissionsImagesLimitedImage />}
        title={title}
        description={`${t('bottomSheetPermissionsImagesLimitedAccessDescription')} <touch>${learn}</touch>`}
        onTouch={learnMore}
        descriptionStyle={styles.description}
        onClose={dismiss}
      >
        {buttons.map(({ look, ...button }) => (
          <CustomPressable
            key={button.title}
            {...button}
            buttonStyle={[styles.button, look]}
            titleStyle={styles.title}
          />
        ))}
      </SheetContent>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  description: { fontSize: horizontalScale(14) },
  button: { width: '100%', height: 55, borderRadius: 30, marginTop: 8 },
  filled: { backgroundColor: btnDefault },
  outlined: { borderWidth: 2, borderColor: btnDefault },
  title: { fontSize: horizontalScale(16) },
})
