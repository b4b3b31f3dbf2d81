import { useRef } from 'react'
import { Keyboard, KeyboardAvoidingView, Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { SolidButton } from '@/components/buttons/SolidButton'
import { BackArrowNavigationButton } from '@/components/headers/BackArrowNavigationButton'
import { FadeIn300, FadeOut300 } from '@/components/motion'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import {
  btnDefault,
  btnDisabled,
  ELEMENTS_DIMENSIONS,
  FONT_MONTSERRAT,
  txtDisabled,
  txtIcnDefault,
  txtMute,
} from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AvatarFlowHOC } from '@/screens/avatars'
import { useCustomSelector } from '@/store'
import { BabyDetails } from './BabyDetails'
import { BabyPhoto } from './BabyPhoto'
import { NewUserFlow } from './subjectKinds'
import type { Flow } from './useNewUserFlow'

/** The last questions, name and date or the picture, with the button that leads on. */
export function ProfileStep({ flow }: { flow: Flow }) {
  const { t } = useTranslation()
  const avatarFlow = useRef<BottomSheetRef>(null)
  const isConfirmationSent = useCustomSelector((state) => !state.timelineId && !state.isAppleOrGoogleSignUp)
  const isPhoto = flow.step === NewUserFlow.BABY_PHOTO
  const isComplete = isPhoto ? !!flow.image : !!flow.name.trim() && !!flow.date
  const isLast = flow.isFirstRun || isPhoto

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.step}>
      <Pressable style={styles.step} accessible={false} tabIndex={-1} onPress={Keyboard.dismiss}>
        <BackArrowNavigationButton disabled={flow.isBackHidden} onPress={flow.back} />
        <View style={styles.content}>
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
        </View>
        {flow.loading && isConfirmationSent && (
          <Animated.View entering={FadeIn300} exiting={FadeOut300} style={styles.status}>
            <Text style={styles.statusText}>{t('confirmationLetter')}</Text>
          </Animated.View>
        )}
      </Pressable>
      <SolidButton
        title={t(isLast ? 'createTimelineButtonTitle' : 'Next')}
        testID="actionButton"
        disabled={!isComplete || flow.loading}
        color={isComplete ? btnDefault : btnDisabled}
        colorTitle={isComplete ? txtIcnDefault : txtDisabled}
        shouldRenderLoadingAnimation
        loading={flow.loading}
        func={isPhoto ? flow.create : flow.leaveName}
      />
      {!flow.isFirstRun && (
        <AvatarFlowHOC ref={avatarFlow} setImage={flow.setImage} setDefaultImageId={flow.setDefaultImageId} />
      )}
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  step: { flex: 1, alignSelf: 'stretch', alignItems: 'center', cursor: 'auto' },
  content: { alignItems: 'center' },
  status: { flex: 1, justifyContent: 'flex-end', width: ELEMENTS_DIMENSIONS.buttonAndInputWidth, paddingBottom: 15 },
  statusText: { fontFamily: FONT_MONTSERRAT.MEDIUM, fontSize: 14, color: txtMute, textAlign: 'center' },
})
