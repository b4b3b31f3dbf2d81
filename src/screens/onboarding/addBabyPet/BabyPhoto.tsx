/*
 * Asks for a picture of the child or pet and shows the one chosen so far in a round button. It
 * keeps no state: picture, error text and busy flag come in as props, and a press goes back out
 * through openAssetsModal. Until there is a picture, a drawing that fits the child or the kind of
 * pet takes its place.
 */
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { PlaceholderCat } from '@/components/art/placeholders/PlaceholderCat'
import { PlaceholderChild } from '@/components/art/placeholders/PlaceholderChild'
import { PlaceholderDog } from '@/components/art/placeholders/PlaceholderDog'
import { PlaceholderOther } from '@/components/art/placeholders/PlaceholderOther'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ErrorText } from '@/components/forms/ErrorText'
import { Text } from '@/components/Text'
import { btnDisabled, ELEMENTS_DIMENSIONS, txtQuiet, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { Image } from '@/platform/views/Image'
import type { PetType } from '@/store'
import { StepTitle } from './StepTitle'

interface BabyPhotoProps {
  /**
   * Empty until something is chosen; the placeholder is drawn then.
   */
  image: string
  error: string
  /** Nothing for a child. */
  petType?: PetType
  /** Asks where the picture comes from. */
  openAssetsModal: () => void
  /**
   * Puts white behind the picture. It has no say in which picture is drawn.
   */
  isDefaultAvatar: boolean
  disabledButtons: boolean
}

const placeholders = { dog: PlaceholderDog, cat: PlaceholderCat, other: PlaceholderOther }

export function BabyPhoto(props: BabyPhotoProps) {
  const { image, error, petType, openAssetsModal, isDefaultAvatar, disabledButtons } = props
  const { t } = useTranslation()
  // No petType means a child, and the title follows the same check. With 'cat' the cat drawing
  // comes from the map; with undefined the map is not consulted.
  const Placeholder = petType ? placeholders[petType] : PlaceholderChild

  // The keyboard goes first, so that it is not left standing when the choice of pictures opens.
  const choose = () => {
    hideKeyboard()
    openAssetsModal()
  }

  return (
    <View style={styles.step}>
      <StepTitle testID="addNamePhotoDescription">{t(petType ? 'yourPetPhoto' : 'yourBabyPhoto')}</StepTitle>
      <CustomPressable
        aria-label={t('addPhoto')}
        disabled={disabledButtons}
        testID="chooseAvatarButton"
        buttonStyle={[styles.control, isDefaultAvatar && styles.backing]}
        onPress={choose}
      >
        {image ? <Image source={getCachedUrl(image)} accessibilityLabel="" style={styles.image} /> : <Placeholder />}
      </CustomPressable>
      {!!error && <ErrorText style={styles.error}>{error}</ErrorText>}
      <Text variant="medium14" style={styles.note} testID="nicknameAvatarInfo">
        {t('babyNamePhotoTextPart2')}
      </Text>
    </View>
  )
}

/**
 * Each radius is half of its side, 45 of 90 and 41 of 82, which makes both shapes circles. Change
 * size and radius together.
 */
const styles = StyleSheet.create({
  step: { width: ELEMENTS_DIMENSIONS.buttonAndInputWidth, alignItems: 'center' },
  control: { width: 90, height: 90, marginVertical: 30, borderRadius: 45 },
  backing: { backgroundColor: white },
  image: { width: 82, height: 82, borderRadius: 41, borderWidth: 2, borderColor: btnDisabled },
  error: { marginTop: 0, marginBottom: 15 },
  note: { color: txtQuiet, textAlign: 'center' },
})
