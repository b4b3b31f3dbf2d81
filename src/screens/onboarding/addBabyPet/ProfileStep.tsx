import { Keyboard, KeyboardAvoidingView, Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { SolidButton } from '@/components/buttons/SolidButton'
import { BackArrowNavigationButton } from '@/components/headers/BackArrowNavigationButton'
import { FadeIn300, FadeOut300 } from '@/components/motion'
import { Text } from '@/components/Text'
import {
  btnDefault,
  btnDisabled,
  ELEMENTS_DIMENSIONS,
  FONT_MONTSERRAT,
  txtDisabled,
  txtIcnDefault,
  txtMute,
  white,
} from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'
import { AddBabyPetExplanationCard } from './AddBabyPetExplanationCard'
import { BabyName } from './BabyName'
import { BirthDate } from './BirthDate'
import { StepTitle } from './StepTitle'
import { NewUserFlow } from './subjectKinds'
import type { useNewUserFlow } from './useNewUserFlow'

const titles = {
  pet: 'YourBabySBirthdayOrDueDate',
  born: 'childProfileCreateBirthdayTitle',
  expected: 'childProfileCreateBirthdayExpectingTitle',
} as const

/** The last questions: name and date, then a picture. */
export function ProfileStep({ flow }: { flow: ReturnType<typeof useNewUserFlow> }) {
  const { t } = useTranslation()
  const isConfirmationSent = useCustomSelector((state) => !state.timelineId && !state.isAppleOrGoogleSignUp)
  const isOnPhoto = flow.step === NewUserFlow.BABY_PHOTO
  const isComplete = isOnPhoto ? !!flow.image : !!flow.name.trim() && !!flow.date
  const isLast = flow.isFirstRun || isOnPhoto
  const isReady = isComplete && !flow.loading

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.step}>
      <Pressable style={styles.step} accessible={false} tabIndex={-1} onPress={Keyboard.dismiss}>
        <BackArrowNavigationButton backgroundColor={white} disabled={flow.isBackHidden} onPress={flow.back} />
        <View style={styles.title}>
          <StepTitle>{t(titles[flow.kind])}</StepTitle>
        </View>
        <BabyName
          control={flow.form.control}
          kind={flow.kind}
          name={flow.form.formState.errors.name}
          disabledButtons={flow.loading}
        />
        <BirthDate date={flow.date} kind={flow.kind} error={flow.error} setDate={flow.setDate} />
        <AddBabyPetExplanationCard />
        {flow.loading && isConfirmationSent && (
          <Animated.View entering={FadeIn300} exiting={FadeOut300} style={styles.status}>
            <Text style={styles.statusText}>{t('confirmationLetter')}</Text>
          </Animated.View>
        )}
      </Pressable>
      <SolidButton
        title={t(isLast ? 'createTimelineButtonTitle' : 'Next')}
        testID="actionButton"
        disabled={!isReady}
        color={isComplete ? btnDefault : btnDisabled}
        colorTitle={isComplete ? txtIcnDefault : txtDisabled}
        shouldRenderLoadingAnimation
        loading={flow.loading}
        func={isOnPhoto ? flow.create : flow.leaveName}
      />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  step: { flex: 1, alignSelf: 'stretch', alignItems: 'center', cursor: 'auto' },
  title: { marginTop: 15 },
  status: { flex: 1, justifyContent: 'flex-end', width: ELEMENTS_DIMENSIONS.buttonAndInputWidth, paddingBottom: 15 },
  statusText: { fontFamily: FONT_MONTSERRAT.MEDIUM, fontSize: 14, color: txtMute, textAlign: 'center' },
})
