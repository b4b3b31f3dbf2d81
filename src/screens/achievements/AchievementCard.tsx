/*
 * Shows one achievement as a card that can be pressed as a whole. Whether it is done decides two
 * things together: the lower part holds a claim button or a progress bar, and a press claims the
 * reward or opens the sheet. Card and button share one handler and one busy flag, so both are
 * disabled while a claim is running. The card does not change the achievement itself; it draws
 * what the parent hands it and leaves the claim to the parent's function.
 */
import { StyleSheet, View } from 'react-native'
import { GemIcon } from '@/components/art/achievements/GemIcon'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Text } from '@/components/Text'
import { accentDefault, HIT_SLOP, txtIcnDefault, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import type { AccountAchievement } from '@/store'
import { AchievementImage } from './AchievementImage'
import { AchievementProgressBar } from './AchievementProgressBar'

interface AchievementCardProps {
  achievement: AccountAchievement
  /** Takes the gems of one that is done. */
  claim: (achievement: AccountAchievement) => Promise<void>
  /**
   * Used only while the achievement is not done. If it is left out, a press on such a card does
   * nothing.
   */
  openAchievementBottomSheet?: (achievement: AccountAchievement) => void
  /** Leads to all of them. */
  navigationHandler?: () => void
  /** Says what the card is, where it stands among other things. */
  showAchievementText?: boolean
}

/** An achievement with how far it is or, once it is done, with its reward. */
export function AchievementCard(props: AchievementCardProps) {
  // The header line needs showAchievementText; navigationHandler alone shows nothing, since its
  // link stands inside that line.
  const { achievement, claim, openAchievementBottomSheet, navigationHandler, showAchievementText } = props
  // The bar gets its share in percent from the two counts: 3 of 4 makes 75. A rewardQuantity of 0
  // has to become false before it decides about the gem, because React Native would otherwise try
  // to draw the bare 0 outside a Text and fail.
  const { name, description, isDone, rewardQuantity, progressCount, destinationCount } = achievement
  const { t } = useTranslation()
  const [isClaiming, run] = useBusy()
  // The claim is passed to run as a function, so it starts inside run and isClaiming can cover it.
  // The button calls this same handler, so a press on either takes the same path.
  const press = () => (isDone ? run(() => claim(achievement)) : openAchievementBottomSheet?.(achievement))

  return (
    <View style={styles.card}>
      {showAchievementText && (
        <View style={styles.top}>
          <Text variant="semiBold13" style={styles.faint}>
            {t('earnAchievement')}
          </Text>
          {navigationHandler && (
            <CustomPressable hitSlop={HIT_SLOP.regular} onPress={navigationHandler}>
              <Text variant="semiBold13" style={styles.link}>
                {t('seeAllCapitalize')}
              </Text>
            </CustomPressable>
          )}
        </View>
      )}
      <CustomPressable
        {...(isDone && besideItsButton)}
        pressedOpacity={0.7}
        disabled={isClaiming}
        buttonStyle={styles.content}
        onPress={press}
      >
        <View style={styles.words}>
          <Text variant="bold16">{name}</Text>
          <Text variant="medium13" style={styles.description}>
            {description}
          </Text>
          <View style={styles.lower}>
            <View style={styles.state}>
              {isDone ? (
                <AchievementClaimButton text={t('claim')} loading={isClaiming} disabled={isClaiming} onPress={press} />
              ) : (
                <AchievementProgressBar
                  width={(progressCount / destinationCount) * 100}
                  progress={progressCount}
                  destination={destinationCount}
                />
              )}
            </View>
            {!!rewardQuantity && (
              <View style={styles.gem}>
                <GemIcon />
                <Text variant="bold12" style={styles.reward}>
                  +{rewardQuantity}
                </Text>
              </View>
            )}
          </View>
        </View>
        <AchievementImage uri={achievement.thumbnail} colorCode={achievement.gradient} />
      </CustomPressable>
    </View>
  )
}

/** A press anywhere on the card claims, too. Keys and screen readers find the button that says so. */
const besideItsButton = { role: 'none', accessible: false, focusable: false } as const

/**
 * The card passes isClaiming for both flags: loading is for the look, disabled is what keeps a
 * second press out.
 */
interface AchievementClaimButtonProps {
  text: string
  loading: boolean
  disabled: boolean
  onPress: () => void
}

/**
 * Fixes the look of the button for the card. SolidButton takes its handler as func, so onPress is
 * renamed on the way.
 */
const AchievementClaimButton = ({ text, ...state }: AchievementClaimButtonProps) => (
  <SolidButton
    title={text}
    titleSize={14}
    height={35}
    width="100%"
    customBorderRadius={20}
    borderColor={null}
    shouldRenderLoadingAnimation
    loading={state.loading}
    disabled={state.disabled}
    func={state.onPress}
  />
)

/**
 * The state part is at least 40 high, enough for the button of 35 as well as the bar of 20, so
 * that part does not jump when an achievement gets done. The automatic top margin of lower pushes
 * the row to the bottom of the words, however short the description is.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 15, marginTop: 10, padding: 12, borderRadius: 15, backgroundColor: white },
  top: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: 10 },
  faint: { opacity: 0.5 },
  link: { color: accentDefault },
  content: { flexDirection: 'row', alignItems: 'stretch', gap: 12 },
  words: { flex: 1 },
  description: { marginTop: 4, lineHeight: 18 },
  lower: { flexDirection: 'row', alignItems: 'center', marginTop: 'auto', paddingTop: 8 },
  state: { flex: 1, minHeight: 40, justifyContent: 'center' },
  gem: { width: 46, marginStart: 4 },
  reward: {
    position: 'absolute',
    end: 0,
    bottom: -3,
    paddingHorizontal: 5,
    borderRadius: 9,
    overflow: 'hidden',
    lineHeight: 18,
    color: white,
    backgroundColor: txtIcnDefault,
  },
})
