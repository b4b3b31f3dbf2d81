/*
 * Draws a box that is one single button, so a tap anywhere on it, not just on the underlined
 * words, opens the settings.
 */
import { StyleSheet } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { permissions } from '@/platform/device/permissions'
import { CustomPressable } from '../buttons/CustomPressable'
import { RichText } from '../RichText'
import { btnDisabled, FONT_MONTSERRAT, textStyles } from '../tokens'

/** Stands where photos and albums would be if the app might see them, and leads to the settings. */
export function LimitedMediaTip() {
  const { t } = useTranslation()
  return (
    <CustomPressable buttonStyle={styles.tip} onPress={permissions.openSettings}>
      <RichText style={styles.text} tags={looks}>
        {t('limitedAlbumTipText')}
      </RichText>
    </CustomPressable>
  )
}

/**
 * The keys are the tag names for which RichText gets a style, so they have to match the tags used
 * in the translated text.
 */
const looks = {
  bold: { fontFamily: FONT_MONTSERRAT.BOLD },
  touch: { textDecorationLine: 'underline' },
} as const

const styles = StyleSheet.create({
  tip: { margin: 15, marginTop: 0, padding: 15, borderRadius: 10, backgroundColor: btnDisabled },
  text: { ...textStyles.semiBold16, lineHeight: 23 },
})
