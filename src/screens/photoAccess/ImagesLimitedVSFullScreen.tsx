/*
 * Explains full and limited photo access on one scrolling page below a fixed header. The screen
 * builds a tip, two sections and a footer, and hands each section its translated title and text
 * along with a ready picture. Section knows nothing of hearts or translations, so a further case
 * needs only another call. The pictures and the bars behind them share one height, which keeps
 * them matched on all window sizes.
 */
import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { GroupOfHearts } from '@/components/art/GroupOfHearts'
import { HeartInCorner } from '@/components/art/HeartInCorner'
import { CrossButton } from '@/components/buttons/CrossButton'
import { Icon } from '@/components/icons/Icon'
import { RichText } from '@/components/RichText'
import { Text } from '@/components/Text'
import {
  bgDefault,
  ELEMENTS_DIMENSIONS,
  FONT_MONTSERRAT,
  foldersDefault,
  horizontalScale,
  verticalScale,
  white,
} from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/** What it means to let the app see all photos, or only some. */
export function ImagesLimitedVSFullScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  // The insets become padding of the outer view, so both the header and the scrolling part keep
  // clear of the notch and the home indicator.
  const { top, bottom } = useSafeAreaInsets()

  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.header}>
        <Text role="heading" style={styles.bold}>
          {t('screensImagesLimitedVSFullTitle')}
        </Text>
        <CrossButton fill={white} buttonStyle={styles.cross} onPress={() => navigation.goBack()} />
      </View>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.tip}>
          <View style={styles.tipIcons}>
            <Icon name="lamp" />
            <Icon name="tooltip-panda" />
          </View>
          <Text style={styles.tipText}>{t('screensImagesLimitedVSFullTooltipText')}</Text>
        </View>
        <Section
          title={t('screensImagesLimitedVSFullSectionFullAccessTitle')}
          picture={<GroupOfHearts height={barHeight} />}
          text={t('screensImagesLimitedVSFullSectionFullAccessDescription')}
        />
        <Section
          title={t('screensImagesLimitedVSFullSectionLimitedAccessTitle')}
          picture={<HeartInCorner height={barHeight} />}
          text={t('screensImagesLimitedVSFullSectionLimitedAccessDescription')}
        />
        <View style={styles.footer}>
          <Icon name="heart-small" />
          <Text style={[styles.bold, styles.footerText]}>{t('screensImagesLimitedVSFullFooterText')}</Text>
          <Icon name="heart-small" />
        </View>
      </ScrollView>
    </View>
  )
}

/**
 * Lays out a coloured bar with the title and picture, and the explanation below it. The text goes
 * through RichText while the title is plain Text, so markup belongs in the description only.
 */
function Section({ title, picture, text }: { title: string; picture: ReactNode; text: string }) {
  return (
    <View style={styles.section}>
      <View style={styles.bar}>
        <Text role="heading" style={[styles.bold, styles.barTitle]}>
          {title}
        </Text>
        {picture}
      </View>
      <RichText style={styles.text}>{text}</RichText>
    </View>
  )
}

/**
 * Used as the height of the pictures and as the least height of a bar. It is declared below the
 * components that read it, which works because they render only after the whole module has run;
 * code that runs at the top of the module could not read it that early.
 */
const barHeight = verticalScale(50)
const fontSize = horizontalScale(16)
/**
 * Rounded to whole points: a font size of 16 gives 24, and one of 17 gives 25.5, which becomes 26.
 */
const lineHeight = Math.round(fontSize * 1.5)
const radius = horizontalScale(15)

/**
 * The cross is placed absolutely so that it takes no room and the title stays centred in the whole
 * header. A bar may grow when its title wraps; the picture then stays at the bottom edge while the
 * title is centred, and the hidden overflow cuts the picture to the rounded corners.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: 15, backgroundColor: bgDefault },
  header: { height: ELEMENTS_DIMENSIONS.headerHeight, alignItems: 'center', justifyContent: 'center' },
  cross: { position: 'absolute', left: 0, width: 40, height: 40, borderRadius: 20, backgroundColor: white },
  content: { gap: verticalScale(20), paddingTop: verticalScale(5), paddingBottom: verticalScale(30) },
  tip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: horizontalScale(15),
    padding: horizontalScale(15),
    borderRadius: radius,
    backgroundColor: white,
  },
  tipIcons: { alignItems: 'center', gap: verticalScale(8) },
  tipText: { flex: 1, fontFamily: FONT_MONTSERRAT.SEMI_BOLD, fontSize, lineHeight },
  section: { gap: verticalScale(15) },
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    minHeight: barHeight,
    paddingLeft: horizontalScale(15),
    borderRadius: radius,
    overflow: 'hidden',
    backgroundColor: foldersDefault,
  },
  barTitle: { flexShrink: 1, alignSelf: 'center', paddingVertical: 8 },
  bold: { fontFamily: FONT_MONTSERRAT.BOLD, fontSize },
  text: { fontFamily: FONT_MONTSERRAT.MEDIUM, fontSize, lineHeight },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: horizontalScale(8),
    paddingTop: verticalScale(10),
  },
  footerText: { maxWidth: '70%', textAlign: 'center' },
})
