/*
 * Asks what kind of pet it is, with a dropdown and a drawing that changes with the choice. The
 * choice lives with the caller: setPetType reports it, and petType brings it back to both the
 * dropdown and the drawing. The link beneath the button leads over to a child instead.
 */
import { StyleSheet, View } from 'react-native'
import { CatPet } from '@/components/art/pets/CatPet'
import { DogPet } from '@/components/art/pets/DogPet'
import { OtherPet } from '@/components/art/pets/OtherPet'
import { DeviceMetrics } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { DropdownPicker } from './DropdownPicker'
import { Picture } from './Picture'
import { StepScreen } from './StepScreen'
import { StepTitle } from './StepTitle'
import { type PetOption, petTypes } from './subjectKinds'

interface PetTypeStepProps {
  petType: PetOption
  setPetType: (petType: PetOption) => void
  onPressNext: () => void
  onPressBack: () => void
  handleBabyButton: () => void
}

/**
 * Looked up by the type of the chosen option, so each kind that petTypes offers needs a drawing
 * here.
 */
const pictures = { dog: DogPet, cat: CatPet, other: OtherPet }

export function PetTypeStep({ petType, setPetType, onPressNext, onPressBack, handleBabyButton }: PetTypeStepProps) {
  const { t } = useTranslation()

  return (
    <StepScreen
      next={{ title: t('createTimelineButtonTitle'), func: onPressNext }}
      link={{ title: t('babyButtonText'), onPress: handleBabyButton }}
      onPress={onPressBack}
    >
      <StepTitle greets>{t('petScreenTitle')}</StepTitle>
      <View style={styles.kinds}>
        <DropdownPicker items={petTypes()} currentItem={petType} setItem={setPetType} />
      </View>
      <Picture of={pictures[petType.type]} height={DeviceMetrics.window.height / 2} />
    </StepScreen>
  )
}

/**
 * The picture comes later in the tree and would be drawn over the open list without this zIndex.
 */
const styles = StyleSheet.create({ kinds: { marginTop: 20, zIndex: 1 } })
