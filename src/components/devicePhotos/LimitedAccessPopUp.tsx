/*
 * Draws an alert card from a single flag. With limitedAccess it shows the first description and
 * two buttons, one to the settings and one to choose photos; without it, the second description
 * and no button. The card holds no state and never closes itself: whoever renders it decides how
 * long it stays.
 */
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { permissions } from '@/platform/device/permissions'
import { PandaArt } from '../art/PandaArt'
import { SolidButton } from '../buttons/SolidButton'
import { Warning } from '../icons/Warning'
import { Text } from '../Text'
import { black, floatingShadow, white } from '../tokens'

/** Says that everything the app may see has been added. Who allows it only some photos can allow more. */
export function LimitedAccessPopUp({ limitedAccess }: { limitedAccess: boolean }) {
  const { t } = useTranslation()
  // The flag is read twice, for the description and for the buttons, and both must agree, since
  // the second description stands on a card that offers nothing to press.
  return (
    <View role="alert" style={styles.card}>
      <View style={styles.message}>
        <View style={styles.picture}>
          <Warning />
          <PandaArt width={38} />
        </View>
        <View style={styles.texts}>
          <Text variant="bold16" style={styles.title}>
            {t('limitedAccessPopUpTitle')}
          </Text>
          <Text variant="semiBold14" style={styles.description}>
            {t(limitedAccess ? 'limitedAccessPopUpTitleFirstDescription' : 'limitedAccessPopUpTitleSecondDescription')}
          </Text>
        </View>
      </View>
      {limitedAccess && (
        <View style={styles.buttons}>
          <SolidButton
            title={t('limitedAccessPopUpFirstButton')}
            titleSize={16}
            width="100%"
            func={permissions.openSettings}
          />
          <SolidButton
            title={t('limitedAccessPopUpSecondButton')}
            titleSize={16}
            width="100%"
            color={white}
            borderColor={black}
            borderWidth={2}
            func={permissions.selectPhotos}
          />
        </View>
      )}
    </View>
  )
}

/**
 * Must stand above the styles, which read it as the module loads. It serves as margin, padding and
 * gap of the card.
 */
const margin = 15

/**
 * The texts take what the picture leaves: in a row 330 wide the picture has 66, the gap 12 and the
 * texts 252.
 */
const styles = StyleSheet.create({
  card: { margin, padding: margin, gap: margin, borderRadius: 10, backgroundColor: white, boxShadow: floatingShadow },
  message: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: '20%', alignItems: 'center' },
  texts: { flex: 1, gap: 6 },
  title: { lineHeight: 22 },
  description: { lineHeight: 20 },
  buttons: { gap: 10 },
})
