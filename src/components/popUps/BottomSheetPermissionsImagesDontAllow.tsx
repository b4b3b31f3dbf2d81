/*
 * Draws a sheet with four numbered steps and a button that leads to the device's settings. The
 * parent opens it through `showBottomSheet`, while the sheet's own ref is used to dismiss it.
 * `closeModal` goes to the sheet as `onDismiss`, so the parent hears of the end from the sheet and
 * not from the buttons.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { permissions } from '@/platform/device/permissions'
import { SolidButton } from '../buttons/SolidButton'
import { RichText } from '../RichText'
import type { BottomSheetRef } from '../sheets/BottomSheet'
import { NoticeSheet } from '../sheets/NoticeSheet'
import { Text } from '../Text'
import { FONT_MONTSERRAT, horizontalScale } from '../tokens'
import { PermissionsImagesDontAllowImage } from './PermissionPictures'

/**
 * The order here is the order on the screen: each number is the index plus one, so the first key
 * gets "1." and the fourth "4.". The keys also serve as React keys and must differ.
 */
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

  // Gives back what `dismiss` returns, so that `openSettings` can wait for it. Without a mounted
  // sheet it does nothing.
  const close = () => sheet.current?.dismiss()
  // The wait comes first so that the settings are opened only after the dismissal has settled.
  const openSettings = async () => {
    await close()
    permissions.openSettings()
  }

  return (
    <NoticeSheet
      ref={sheet}
      isShown={showBottomSheet}
      isClosable={false}
      picture={<PermissionsImagesDontAllowImage />}
      title={t('bottomSheetPermissionsImagesDontAllow.title')}
      description={t('bottomSheetPermissionsImagesDontAllow.description')}
      descriptionStyle={styles.description}
      onClose={close}
      onDismiss={closeModal}
    >
      <View style={styles.steps}>
        {steps.map((step, i) => (
          <View key={step} style={styles.step}>
            <Text style={[styles.text, styles.number]}>{i + 1}.</Text>
            <RichText style={styles.text}>{t(step)}</RichText>
          </View>
        ))}
      </View>
      <SolidButton title={t('bottomSheetPermissionsImagesDontAllow.settingsButtonTitle')} func={openSettings} />
    </NoticeSheet>
  )
}

const styles = StyleSheet.create({
  description: { fontSize: horizontalScale(14) },
  steps: { alignSelf: 'stretch', marginBottom: 20 },
  step: { flexDirection: 'row' },
  text: { flexShrink: 1, fontFamily: FONT_MONTSERRAT.MEDIUM, fontSize: horizontalScale(14), lineHeight: 30 },
  number: { width: 22, flexShrink: 0 },
})
