import { StyleSheet } from 'react-native'
import { Text } from '@/components/Text'
import { ELEMENTS_DIMENSIONS, FONT_MONTSERRAT, horizontalScale } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { ftueSteps, useCustomSelector } from '@/store'

/** Greets a new user by name, above the first questions. */
export function Welcome() {
  const { t } = useTranslation()
  const isFirstRun = useCustomSelector((state) => state.ftueStatus?.step !== ftueSteps.STEP_END)
  const babyName = useCustomSelector((state) => state.nicknameData?.nickname)
  if (!isFirstRun) return null
  return (
    <Text role="heading" style={styles.welcome} numberOfLines={3}>
      {t('WelcomeToBrisvale', { babyName })}
    </Text>
  )
}

export const StepTitle = ({ children, testID }: { children: string; testID?: string }) => (
  <Text style={styles.title} testID={testID}>
    {children}
  </Text>
)

const styles = StyleSheet.create({
  welcome: {
    width: ELEMENTS_DIMENSIONS.buttonAndInputWidth,
    fontFamily: FONT_MONTSERRAT.BOLD,
    fontSize: horizontalScale(24),
    textAlign: 'center',
    marginTop: 10,
    marginBottom: 10,
  },
  title: {
    width: ELEMENTS_DIMENSIONS.buttonAndInputWidth,
    fontFamily: FONT_MONTSERRAT.SEMI_BOLD,
    fontSize: horizontalScale(16),
    lineHeight: horizontalScale(22),
    textAlign: 'center',
  },
})
