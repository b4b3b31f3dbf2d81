/*
 * Draws a horizontal bar with its count as text. The caller gives the filled share and the count
 * separately, and the bar does not check one against the other. The share also decides where the
 * text stands: inside the filled part or just after it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Text } from '@/components/Text'
import { albm3, bgDefault, white, white20 } from '@/components/tokens'

interface AchievementProgressBarProps {
  /** How much is done, in percent. */
  width: number
  progress: number
  destination: number
  /**
   * Concerns only the text inside or just after the filled part. The one from renderProgressRight
   * stays.
   */
  hideProgressText?: boolean
  hideProgressLight?: boolean
  /** The text stands beside the bar, too. */
  renderProgressRight?: boolean
  containerStyles?: StyleProp<ViewStyle>
  /**
   * Comes last in the style list of the filled part, so it can override its width, colour and even
   * the opacity of 0 that hides an empty bar.
   */
  progressStyles?: StyleProp<ViewStyle>
}

export function AchievementProgressBar({
  width,
  progress,
  destination,
  hideProgressText = false,
  hideProgressLight = false,
  renderProgressRight = false,
  containerStyles,
  progressStyles,
}: AchievementProgressBarProps) {
  // Serves as the label for screen readers, too, so the count is still announced when the text is
  // hidden.
  const text = `${progress} / ${destination}`
  // At 75 percent the text fits inside and stands at the right end of the filled part. At 25 it
  // starts at 29 percent, a small gap after the fill. Exactly 50 counts as outside and starts at
  // 54.
  const isInside = width > 50

  return (
    <View
      role="progressbar"
      aria-valuenow={progress}
      aria-valuemax={destination}
      aria-label={text}
      style={[styles.track, containerStyles]}
    >
      <View style={[styles.done, { width: `${width}%` }, !width && styles.hidden, progressStyles]}>
        {!hideProgressLight && <View style={styles.light} />}
        {!hideProgressText && isInside && (
          <Text variant="semiBold12" numberOfLines={1} style={styles.inside}>
            {text}
          </Text>
        )}
      </View>
      {!hideProgressText && !isInside && (
        <Text variant="semiBold12" numberOfLines={1} style={[styles.beside, { start: `${width + 4}%` }]}>
          {text}
        </Text>
      )}
      {renderProgressRight && (
        <Text variant="semiBold14" numberOfLines={1} style={styles.right}>
          {text}
        </Text>
      )}
    </View>
  )
}

/**
 * The right text starts at 100 percent of the track and so lies outside it: whoever asks for it
 * has to leave room there.
 */
const styles = StyleSheet.create({
  track: { height: 20, justifyContent: 'center', borderRadius: 10, backgroundColor: bgDefault },
  done: { height: 20, justifyContent: 'center', borderRadius: 20, backgroundColor: albm3 },
  hidden: { opacity: 0 },
  light: { position: 'absolute', top: 3, start: 8, end: 8, height: 5, borderRadius: 3, backgroundColor: white20 },
  inside: { textAlign: 'right', marginEnd: 10 },
  beside: { position: 'absolute' },
  right: { position: 'absolute', start: '100%', marginStart: 10, color: white },
})
