/*
 * Fills a screen with an invitation to share a referral link. Both gem amounts come from the store
 * and go into the translated texts as count, so the words follow when the store changes. The
 * button starts handleRefInviteShare by way of useBusy, and the cross leads back to where the user
 * came from.
 */
import { useNavigation } from '@react-navigation/native'
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { StarsAnimation } from '@/assets/animations/celebration/stars'
import { ShinePandaWithGems } from '@/components/art/achievements/ShinePandaWithGems'
import { SolidButton } from '@/components/buttons/SolidButton'
import { BackArrowNavigationButton } from '@/components/headers/BackArrowNavigationButton'
import { Text } from '@/components/Text'
import {
  accentDefault,
  DeviceMetrics,
  FONT_MONTSERRAT,
  grdSplash,
  horizontalScale,
  white,
  white20,
} from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useShare } from '@/components/useShare'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { useCustomSelector } from '@/store'

/** What friends earn who come by the user's own link, and the link to share. */
export function AchievementsInviteModal() {
  // The language matters for the title alone. Capitalizing turns "refer and earn" into "Refer And
  // Earn"; in other languages the title stays as it was translated.
  const { t, language } = useTranslation()
  const navigation = useNavigation()
  // The insets are used as padding, so the gradient still reaches the edges of the screen while
  // the content keeps clear of them. The bottom one is added to systemBottomNav and 10: an inset
  // of 34 with a systemBottomNav of 0 would give 44.
  const { top, bottom } = useSafeAreaInsets()
  const reward = useCustomSelector((state) => state.rewardForReferralGems)
  const maximum = useCustomSelector((state) => state.maxReferralRewardGems)
  const { handleRefInviteShare } = useShare()
  // The busy flag is left out, because the button shows no loading state here. The share function
  // is handed to run uncalled, so nothing is shared before the press.
  const [, run] = useBusy()

  return (
    <LinearGradient colors={grdSplash} locations={stops} style={[styles.screen, { paddingTop: top }]}>
      <View style={styles.header}>
        <Text role="heading" variant="semiBold16" style={[styles.title, language === 'en' && styles.englishTitle]}>
          {t('referAndEarn')}
        </Text>
        <BackArrowNavigationButton
          renderCross
          backgroundColor={white20}
          iconColor={white}
          styles={styles.close}
          onPress={navigation.goBack}
        />
      </View>
      <View style={[styles.part, styles.scene]}>
        <AnimationView source={StarsAnimation} style={StyleSheet.absoluteFill} />
        <View style={styles.panda}>
          <ShinePandaWithGems width="100%" height="100%" />
        </View>
      </View>
      <View style={[styles.part, styles.words]}>
        <Text style={styles.call}>{t('achievementsShareModalTitle')}</Text>
        <Text variant="medium16" style={styles.text}>
          {t('achievementsShareModalSubtitle', { count: reward })}
        </Text>
        <Text variant="medium16" style={[styles.text, styles.tip]}>
          {t('achievementsShareModalTip', { count: maximum })}
        </Text>
      </View>
      <View style={[styles.button, { paddingBottom: bottom + DeviceMetrics.systemBottomNav + 10 }]}>
        <SolidButton title={t('shareLink')} color={white} borderColor={null} func={() => run(handleRefInviteShare)} />
      </View>
    </LinearGradient>
  )
}

/**
 * The last colour is reached halfway down and fills the lower half. There have to be as many stops
 * as there are colours in grdSplash.
 */
const stops = [0, 0.5] as const

/**
 * The words start from the height of their content, the scene from nothing, and what is left is
 * shared 4 to 1 in favour of the scene. If 500 are free and the words need 200, the scene gets 240
 * and the words 260. The panda is sized in percent of the scene and shrinks along with it. The
 * size of the call never exceeds 34: a scaled value of 29 is used as it is, one of 40 is cut to
 * 34.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  header: { height: 50, justifyContent: 'center' },
  close: { position: 'absolute', top: 5, marginTop: 0, paddingTop: 0 },
  title: { color: white, textAlign: 'center' },
  englishTitle: { textTransform: 'capitalize' },
  part: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  scene: { flex: 4 },
  /** As high as they are at least: on a small phone the panda makes room. */
  words: { flexGrow: 1, flexShrink: 0 },
  panda: { width: '65%', height: '65%' },
  call: {
    fontFamily: FONT_MONTSERRAT.BLACK,
    fontSize: Math.min(34, horizontalScale(34)),
    color: white,
    textAlign: 'center',
    textShadowColor: accentDefault,
    textShadowOffset: { width: 0, height: 3 },
    textShadowRadius: 6,
  },
  text: { width: '88%', marginTop: 14, textAlign: 'center' },
  tip: { marginTop: 18 },
  button: { alignItems: 'center' },
})
