/*
 * Shows one of two hints in a box, depending on the mode: a sentence with a small cross set into
 * it while reordering, otherwise a text beside an animated tick.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { CheckboxTickAnimation } from '@/assets/animations/checkboxTick'
import { FadeIn300, FadeOut300 } from '@/components/animation/motion'
import { LittleCross } from '@/components/icons/albums'
import { RichText } from '@/components/RichText'
import { Text } from '@/components/Text'
import { btnDefault, textStyles } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'

/** Says what can be done with the items below it. */
export function HintBox({ reorderMode }: { reorderMode: boolean }) {
  const { t } = useTranslation()
  // The key turns the mode into 'true' or 'false', so a change of mode makes React replace the
  // box: the old one fades out and the new one fades in. Without it the same box would stay
  // mounted, and its content would switch with no transition.
  return (
    <Animated.View key={`${reorderMode}`} entering={FadeIn300} exiting={FadeOut300} style={styles.box}>
      {reorderMode ? (
        // One text, so that the cross stands where it is read.
        <Text variant="semiBold14" style={styles.sentence}>
          {t('albumPickerBox2substring1')}
          <View style={styles.cross}>
            <LittleCross width={30} height={30} viewBox="0 0 30 27" />
          </View>
          {t('albumPickerBox2substring2')}
        </Text>
      ) : (
        <>
          <RichText style={styles.text}>{t('albumPickerBox1')}</RichText>
          <AnimationView source={CheckboxTickAnimation} style={styles.tick} />
        </>
      )}
    </Animated.View>
  )
}

/**
 * The fixed height keeps what is below in place, whichever hint is shown. The cross is as tall as
 * the sentence's line, 30, so it fits in without stretching it, and its shift of -2 moves only the
 * drawing, not the layout.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 60,
    marginHorizontal: 15,
    paddingHorizontal: 20,
    borderRadius: 12,
    backgroundColor: btnDefault,
  },
  text: { ...textStyles.medium14, flex: 1, lineHeight: 19 },
  sentence: { lineHeight: 30, textAlign: 'center' },
  cross: { width: 30, height: 30, verticalAlign: 'middle', transform: [{ translateY: -2 }] },
  tick: { width: 40, height: 40 },
})
