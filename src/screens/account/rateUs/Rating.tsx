/*
 * Draws five stars as a radio group. It keeps no state of its own: `rating` decides how the stars
 * look, and a tap reports the star's number to the parent.
 */
import { StyleSheet, View } from 'react-native'
import { star } from '@/assets/outlines'
import { amber, ink } from '@/assets/palette'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { btnDisabled, HIT_SLOP } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { Path, Svg } from '@/platform/views/svg'

interface RatingProps {
  /** How many of the five are filled. */
  rating: number
  /**
   * Gets 1 to 5. No tap leads back to 0.
   */
  setRating: (stars: number) => void
}

/**
 * Filling and checking differ: with a rating of 3, stars 1 to 3 are filled, but only the third is
 * checked, as a radio group has one chosen item. With 0, none is either.
 */
export function Rating({ rating, setRating }: RatingProps) {
  const { t } = useTranslation()
  return (
    <View role="radiogroup" aria-label={t('ratingUsTitle')} style={styles.row}>
      {[1, 2, 3, 4, 5].map((stars) => (
        <CustomPressable
          key={stars}
          role="radio"
          aria-label={`${stars} / 5`}
          aria-checked={stars === rating}
          hitSlop={HIT_SLOP.small}
          buttonStyle={styles.star}
          onPress={() => setRating(stars)}
        >
          <Svg width={44} height={42} viewBox="-46 -44 92 86" aria-hidden>
            {stars <= rating ? (
              <Path d={star} fill={amber} stroke={ink} strokeWidth={4} strokeLinejoin="round" />
            ) : (
              <Path d={star} fill="none" stroke={btnDisabled} strokeWidth={5} strokeLinejoin="round" />
            )}
          </Svg>
        </CustomPressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  star: { marginHorizontal: 4 },
})
