/*
 * Shows either the name and date or the picture, depending on flow.step, inside one form with one
 * button at its foot. All answers and actions come from the flow object; this component only
 * derives from it what the button says, whether it can be pressed and what it does. The sheet for
 * choosing a picture writes its result straight back into the flow.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { FadeIn300, FadeOut300 } from '@/components/animation/motion'
import { SolidButton } from '@/components/buttons/SolidButton'
import { FormScreen, formEnd } from '@/components/forms/FormScreen'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { ELEMENTS_DIMENSIONS, txtMute } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AvatarFlowHOC } from '@/screens/avatars'
import { useCustomSelector } from '@/store'
import { BabyDetails } from './BabyDetails'
import { BabyPhoto } from './BabyPhoto'
import { stepEnd } from './StepScreen'
import { NewUserFlow } from './subjectKinds'
import type { Flow } from './useNewUserFlow'

/** The last questions, name and date or the picture, with the button that leads on. */
export function ProfileStep({ flow }: { flow: Flow }) {
  const { t } = useTranslation()
  // Stays null during a first run, when the sheet isn't rendered; hence the optional call where it
  // is presented.
  const avatarFlow = useRef<BottomSheetRef>(null)
  const isConfirmationSent = useCustomSelector((state) => !state.timelineId && !state.isAppleOrGoogleSignUp)
  const isPhoto = flow.step === NewUserFlow.BABY_PHOTO
  // The name is trimmed before the check, so a name of three spaces counts as none and the button
  // stays disabled. The picture step needs nothing but a picture.
  const isComplete = isPhoto ? !!flow.image : !!flow.name.trim() && !!flow.date
  // A first run has no picture step after the name, so its button already creates the timeline
  // there. Otherwise the name step says 'Next'. This has to agree with leaveName in the flow.
  const isLast = flow.isFirstRun || isPhoto

  const footer = (
    <>
      {flow.loading && isConfirmationSent && (
        <Animated.View entering={FadeIn300} exiting={FadeOut300}>
          <Text variant="medium14" style={styles.status}>
            {t('confirmationLetter')}
          </Text>
        </Animated.View>
      )}
      <SolidButton
        title={t(isLast ? 'createTimelineButtonTitle' : 'Next')}
        testID="actionButton"
        isReady={isComplete}
        disabled={!isComplete || flow.loading}
        shouldRenderLoadingAnimation
        loading={flow.loading}
        func={isPhoto ? flow.leavePhoto : flow.leaveName}
      />
      <View style={styles.end} />
    </>
  )

  // The sheet stands beside the form and is there from the name step on, so the ref is filled
  // before the picture step asks for it.
  return (
    <>
      <FormScreen onBack={flow.back} isBackDisabled={flow.isBackHidden} footer={footer}>
        {isPhoto ? (
          <BabyPhoto
            image={flow.image}
            error={flow.error}
            petType={flow.kind === 'pet' ? flow.petType.type : undefined}
            openAssetsModal={() => avatarFlow.current?.present()}
            isDefaultAvatar={!!flow.defaultImageId}
            disabledButtons={flow.loading}
          />
        ) : (
          <BabyDetails flow={flow} />
        )}
      </FormScreen>
      {!flow.isFirstRun && (
        <AvatarFlowHOC ref={avatarFlow} setImage={flow.setImage} setDefaultImageId={flow.setDefaultImageId} />
      )}
    </>
  )
}

/**
 * The spacer adds what formEnd lacks of stepEnd, so that the button stands as high as in the steps
 * built on StepScreen.
 */
const styles = StyleSheet.create({
  end: { height: stepEnd - formEnd },
  status: {
    width: ELEMENTS_DIMENSIONS.buttonAndInputWidth,
    marginBottom: 15,
    color: txtMute,
    textAlign: 'center',
  },
})
