/*
 * Shows one of three panels, depending on the step that `useNewUserFlow` is at, and hands the
 * flow's values and actions down to it. The panels change the step through those actions, which
 * brings the next panel here.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { Screens } from '@/analytics/names'
import { FadeInNext, FadeOut150 } from '@/components/animation/motion'
import { useScreenView } from '@/components/navigation/useScreenView'
import { isReferredByTazel } from '@/components/partners/codes'
import { TapGuard } from '@/components/TapGuard'
import { bgDefault } from '@/components/tokens'
import { useCustomSelector } from '@/store'
import { PetTypeStep } from './PetTypeStep'
import { ProfileStep } from './ProfileStep'
import { SelectChildOrPetStep } from './SelectChildOrPetStep'
import { NewUserFlow } from './subjectKinds'
import { useNewUserFlow } from './useNewUserFlow'

/** Creates a child who is born or expected, or a pet: the first one of a new user, or one more. */
export function AddBabyPet() {
  const flow = useNewUserFlow()
  const isFromTazel = useCustomSelector((state) => isReferredByTazel(state.referredBy))
  useScreenView(Screens.AddBabyPet)

  // Every step other than these two is shown by `ProfileStep`.
  const isChoice = flow.step === NewUserFlow.SELECT_CHILD_OR_PET
  const isPetType = flow.step === NewUserFlow.PET

  // The key names the panel, not the step, so steps that share the profile keep it mounted, and
  // only a change of panel plays the animations. Both panels fill the screen and can overlap
  // meanwhile. `TapGuard` is keyed by the step itself and starts anew with each one. Without
  // `onPressPet`, a first run that came through the partner gets no action for pets; adding one
  // more later does.
  return (
    <View style={styles.screen}>
      <Animated.View
        key={isChoice ? 'choice' : isPetType ? 'pet' : 'profile'}
        entering={FadeInNext}
        exiting={FadeOut150}
        style={StyleSheet.absoluteFill}
      >
        {isChoice ? (
          <SelectChildOrPetStep
            isBorn={flow.isBorn}
            onPressBabyBornButton={flow.chooseBorn}
            onPressBabyExpectingButton={flow.chooseExpecting}
            onPressNext={flow.chooseChild}
            onPressPet={flow.isFirstRun && isFromTazel ? undefined : flow.choosePet}
          />
        ) : isPetType ? (
          <PetTypeStep
            petType={flow.petType}
            setPetType={flow.setPetType}
            onPressNext={flow.leavePetType}
            onPressBack={flow.back}
            handleBabyButton={flow.backToChild}
          />
        ) : (
          <ProfileStep flow={flow} />
        )}
      </Animated.View>
      <TapGuard key={flow.step} />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: bgDefault } })
