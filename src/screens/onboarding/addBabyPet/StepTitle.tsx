/*
 * Shows the question of a step and, where greets is set during a first run, a greeting above it.
 * The whole block is handed to useStepFocus through a ref.
 */
import { type ComponentRef, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { ELEMENTS_DIMENSIONS, FONT_MONTSERRAT, horizontalScale } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { useStepFocus } from '@/platform/input/useStepFocus'
import { isInFirstRun, useCustomSelector } from '@/store'

interface StepTitleProps {
  children: string
  /** Greets a new user by name before it asks. */
  greets?: boolean
  /**
   * Goes to the question, not to the greeting.
   */
  testID?: string
}

/** What a step asks for. */
export function StepTitle({ children, greets = false, testID }: StepTitleProps) {
  const { t } = useTranslation()
  const isFirstRun = useCustomSelector(isInFirstRun)
  // Comes from nicknameData in the store and not from the name being typed in the form. It is
  // undefined while there is no nicknameData.
  const babyName = useCustomSelector((state) => state.nicknameData?.nickname)
  // Sits on the wrapper, which is rendered with or without a greeting, so the ref has a view in
  // both cases.
  const block = useRef<ComponentRef<typeof View>>(null)
  useStepFocus(block)

  return (
    <View ref={block} style={styles.block}>
      {greets && isFirstRun && (
        <Text role="heading" style={styles.greeting} numberOfLines={3}>
          {t('WelcomeToBrisvale', { babyName })}
        </Text>
      )}
      <Text role="heading" style={styles.title} testID={testID}>
        {children}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { width: ELEMENTS_DIMENSIONS.buttonAndInputWidth, marginTop: 15, gap: 10 },
  greeting: { fontFamily: FONT_MONTSERRAT.BOLD, fontSize: horizontalScale(24), textAlign: 'center' },
  title: {
    fontFamily: FONT_MONTSERRAT.SEMI_BOLD,
    fontSize: horizontalScale(16),
    lineHeight: horizontalScale(22),
    textAlign: 'center',
  },
})
