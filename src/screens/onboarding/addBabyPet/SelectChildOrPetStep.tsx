/*
 * Asks the first question: a child already born, one on its way, or a pet by way of the link. The
 * two buttons act as a radio group over isBorn, which the caller owns, and the drawing below
 * changes with it. Nothing moves on until the lower button or the link is pressed. The store
 * decides whether the back arrow works and whether an explanation stands above the title.
 */
import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { rootReset } from '@/bridge/navigation'
import { ChildBorn } from '@/components/art/ChildBorn'
import { ChildExpecting } from '@/components/art/ChildExpecting'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Text } from '@/components/Text'
import {
  btnDefault,
  DeviceMetrics,
  ELEMENTS_DIMENSIONS,
  txtDisabled,
  txtIcnDefault,
  txtQuiet,
  white,
} from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'
import { Picture } from './Picture'
import { StepScreen } from './StepScreen'
import { StepTitle } from './StepTitle'

interface SelectChildOrPetStepProps {
  isBorn: boolean
  onPressBabyBornButton: () => void
  onPressBabyExpectingButton: () => void
  onPressNext: () => void
  /** Without it nothing is said of pets. */
  onPressPet?: () => void
}

/** Is the child there already, or on its way? Or is it a pet? */
export function SelectChildOrPetStep(props: SelectChildOrPetStepProps) {
  const { isBorn, onPressBabyBornButton, onPressBabyExpectingButton, onPressNext, onPressPet } = props
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Without a timeline and without isWithoutTimeline the back arrow is disabled, as in that case
  // there is nothing to return to.
  const hasTimeline = useCustomSelector((state) => !!state.timelineId)
  const hasLostLast = useCustomSelector((state) => state.isWithoutTimeline)
  // The order matters: with isWithoutTimeline set, back leads to the account even if the history
  // holds another screen. Only after that does the history count, and a reset to the root is the
  // last resort when it is empty.
  const goBack = () => {
    if (hasLostLast) navigation.navigate('Account')
    else if (navigation.canGoBack()) navigation.goBack()
    else rootReset('Root', { shouldFetchData: true }) // it was about the first child, and there is one by now
  }
  // Gives both buttons the same props, so that look and aria-checked can't drift apart. They are
  // called with isBorn and its opposite, so exactly one is checked. The const assertion keeps the
  // role the literal 'radio' instead of a plain string.
  const choice = (isChosen: boolean) =>
    ({
      role: 'radio',
      'aria-checked': isChosen,
      color: white,
      borderColor: isChosen ? btnDefault : white,
      colorTitle: isChosen ? txtIcnDefault : txtDisabled,
    }) as const

  return (
    <StepScreen
      next={{ title: t('Next'), func: onPressNext }}
      link={onPressPet && { title: t('petButtonText'), onPress: onPressPet }}
      testId="childPetBothBackButton"
      disabled={!hasTimeline && !hasLostLast}
      onPress={goBack}
    >
      {hasLostLast && (
        <Text variant="medium14" style={styles.explanation}>
          {t('noTimelineLeft')}
        </Text>
      )}
      <StepTitle greets>{t('createSubjectWelcomeSubtitle')}</StepTitle>
      <View role="radiogroup" aria-label={t('createSubjectWelcomeSubtitle')} style={styles.choices}>
        <SolidButton title={t('childButtonText')} {...choice(isBorn)} func={onPressBabyBornButton} />
        <SolidButton title={t('childExpectingButtonText')} {...choice(!isBorn)} func={onPressBabyExpectingButton} />
      </View>
      <Picture of={isBorn ? ChildBorn : ChildExpecting} height={DeviceMetrics.window.height / 3} />
    </StepScreen>
  )
}

const styles = StyleSheet.create({
  explanation: { width: ELEMENTS_DIMENSIONS.buttonAndInputWidth, lineHeight: 20, color: txtQuiet, textAlign: 'center' },
  choices: { marginTop: 20, gap: 10 },
})
