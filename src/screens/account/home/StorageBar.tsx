/*
 * Shows how much storage is used, as a line of text above a gradient bar. Both sizes come from the
 * store; `storageLine` turns them into the words and the two thresholds, while `ProgressBar` works
 * out its fill from the raw sizes, so the rounding of the text does not move the bar.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import Animated, { LinearTransition } from 'react-native-reanimated'
import { Text } from '@/components/Text'
import { alertDefault, btnDisabled, grdIndicator, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { Circle, Path, Svg } from '@/platform/views/svg'
import { useCustomSelector } from '@/store'
import { storageLine } from './storageLine'

/** How much of the account's storage is taken. */
export function StorageBar() {
  const { t } = useTranslation()
  const all = useCustomSelector((state) => state.storageAllMemory)
  const used = useCustomSelector((state) => state.storageUsedMemory)
  // The warning mark depends on the rounded percentage: 799.2 of 999 reads as 80 and shows none,
  // while 81 does.
  const { percentage, memory, isFull, isNearlyFull } = storageLine(used, all)
  // The bar gets this sentence as its label unchanged; only the visible text is put in capitals.
  const words = isFull ? t('storageLimitReached') : t('storageUsed', { percentage, memory })

  return (
    <View style={styles.block}>
      <Text variant={isFull ? 'bold14' : 'medium14'} style={styles.words}>
        {isFull ? words.toUpperCase() : words}
      </Text>
      <View>
        <ProgressBar label={words} value={used} maxValue={all} indicatorColors={grdIndicator} />
        {isNearlyFull && <RedIndicator />}
      </View>
    </View>
  )
}

interface ProgressBarProps {
  label: string
  value: number
  maxValue: number
  /** Six of them, from empty to full. */
  indicatorColors: typeof grdIndicator
}

/** The gradient spans the whole bar, so that its colour tells how full it is: what is left covers the rest. */
function ProgressBar({ label, value, maxValue, indicatorColors }: ProgressBarProps) {
  // The free share, from 0 to 1: 250 of 1000 gives 0.75, so the cover takes the right 75% of the
  // bar. Use beyond the limit stops at 0, and a limit of 0 counts as all free, which avoids
  // dividing by zero.
  const left = maxValue ? Math.max(0, 1 - value / maxValue) : 1
  return (
    <View
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round((1 - left) * 100)}
      style={styles.bar}
    >
      <LinearGradient
        colors={indicatorColors}
        locations={[0, 0.22, 0.45, 0.62, 0.81, 1]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={StyleSheet.absoluteFill}
      />
      <Animated.View layout={LinearTransition} style={[styles.rest, { width: `${left * 100}%` }]}>
        {left > 0 && left < 1 && (
          <Svg width={4} height={8} viewBox="0 0 4 8" style={styles.end} aria-hidden>
            <Path d="M4 0V8H0C2.2 8 4 6.2 4 4C4 1.8 2.2 0 0 0Z" fill={btnDisabled} />
          </Svg>
        )}
      </Animated.View>
    </View>
  )
}

/**
 * Drawn beside `ProgressBar` and not within it, because the bar is 8 high and clips what
 * overflows, while this mark is 24 high.
 */
const RedIndicator = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24" style={styles.warning} aria-hidden>
    <Circle cx={12} cy={12} r={10.5} fill={alertDefault} stroke={white} strokeWidth={2} />
    <Path d="M12 7v5.5M12 16.2v.1" stroke={white} strokeWidth={2.4} strokeLinecap="round" />
  </Svg>
)

const styles = StyleSheet.create({
  block: { gap: 10 },
  words: { alignSelf: 'flex-start' },
  bar: { height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: btnDisabled },
  rest: { position: 'absolute', top: 0, bottom: 0, right: 0, backgroundColor: btnDisabled },
  end: { position: 'absolute', left: -4 },
  warning: { position: 'absolute', right: -4, top: -8 },
})
