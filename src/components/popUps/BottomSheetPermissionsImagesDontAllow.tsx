import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { permissions } from '@/platform/device/permissions'
import { CustomPressable } from '../buttons/CustomPressable'
import { RichText } from '../RichText'
import { BottomSheet, type BottomSheetRef } from '../sheets/BottomSheet'
import { Text } from '../Text'
import { btnDefault, FONT_MONTSERRAT, horizontalScale } from '../tokens'
import { PermissionsImagesDontAllowImage } from './PermissionPictures'
import { SheetContent } from './SheetContent'

const steps = [
  'bottomSheetPermissionsImagesDontAllow.step1',
  'bottomSheetPermissionsImagesDontAllow.step2',
  'bottomSheetPermissionsImagesDontAllow.step3',
  'bottomSheetPermissionsImagesDontAllow.step4',
] as const

interface BottomSheetPermissionsImagesDontAllowProps {
  /** The sheet comes by itself when this becomes true. */
  showBottomSheet: boolean
  closeModal: () => void
}

/** Shows who has refused the photo library how to allow it after all. */
export function BottomSheetPermissionsImagesDontAllow({
  showBottomSheet,
  closeModal,
}: BottomSheetPermissionsImagesDontAllowProps) {
  const { t } = useTranslation()
  const sheet = useRef<BottomSheetRef>(null)
  const title = t('bottomSheetPermissionsImagesDontAllow.title')

  useEffect(() => {
    if (showBottomSheet) sheet.current?.present()
  }, [showBottomSheet])

  const close = () => sheet.current?.dismiss()
  const openSettings = async () => {
    await close()
    permissions.openSettings()
  }

  return (
    <BottomSheet ref={sheet} isClosable={false} handle="none" label={title} onDismiss={closeModal}>
      <SheetContent
        hasHandle={false}
        picture={<PermissionsImagesDontAllowImage />}
        title={title}
        description={t('bottomSheetPermissionsImagesDontAllow.description')}
        descriptionStyle={styles.description}
        onClose={close}
      >
        <View style={styles.steps}>
          {steps.map((step, i) => (
            <View key={step} style={styles.step}>
              <Text style={[styles.text, styles.number]}>{i + 1}.</Text>
              <RichText style={styles.text}>{t(step)}</RichText>
            </View>
          ))}
        </View>
        <CustomPressable
          title={t('bottomSheetPermissionsImagesDontAllow.settingsButtonTitle')}
          buttonStyle={styles.button}
          onPress={openSettings}
        />
      </SheetContent>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  description: { fontSize: horizontalScale(14) },
  steps: { alignSelf: 'stretch', marginBottom: 20 },
  step: { flexDirection: 'row' },
  text: { flexShrink: 1, fontFamily: FONT_MONTSERRAT.MEDIUM, fontSize: horizontalScale(14), lineHeight: 30 },
  number: { width: 22, flexShrink: 0 },
  button: { width: '100%', height: 55, borderRadius: 30, backgroundColor: btnDefault },
})
