/*
 * Shows the cover of a group beside its name, both to be edited. The values belong to the caller
 * and change through setCover and setName. A press on the cover opens the avatar flow, which hands
 * over the picture in two parts that are joined here.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { EditMarker } from '@/components/icons/EditMarker'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { TextInput } from '@/components/TextInput'
import { alertDefault, btnDefault, HIT_SLOP, textStyles, txtMute, white } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { AvatarFlowHOC } from '@/screens/avatars'
import type { Cover } from './useGroupEditor'

interface GroupCoverAndNameProps {
  coverAddress?: string | null
  setCover: (cover: Cover) => void
  name: string
  /**
   * Gets the text on every change; the input takes no more than 25 characters.
   */
  setName: (name: string) => void
  /**
   * Colours the placeholder as an alert and marks the input as invalid. The colour shows while the
   * input is empty, as the placeholder does.
   */
  isNameMissing: boolean
}

export function GroupCoverAndName(props: GroupCoverAndNameProps) {
  const { coverAddress, setCover, name, setName, isNameMissing } = props
  const { t } = useTranslation()
  const avatarFlow = useRef<BottomSheetRef>(null)
  // Holds the address until the id comes. A ref will do, because nothing on screen depends on it
  // before setCover.
  const address = useRef('')

  const choose = () => {
    // Puts the keyboard away before the sheet comes up, as the name may still have the focus.
    hideKeyboard()
    avatarFlow.current?.present()
  }

  return (
    <View style={styles.row}>
      <CustomPressable aria-label={t('chooseAvatarFrom')} hitSlop={HIT_SLOP.regular} onPress={choose}>
        <Avatar user={{ nickname: name, file_path: coverAddress }} size={52} oneBackgroundColor={btnDefault} />
        <EditMarker style={styles.marker} />
      </CustomPressable>
      <TextInput
        value={name}
        onChangeText={setName}
        placeholder={t('createGroupInputPlaceholder')}
        placeholderTextColor={isNameMissing ? alertDefault : txtMute}
        aria-label={t('createGroupInputPlaceholder')}
        aria-invalid={isNameMissing}
        maxLength={25}
        returnKeyType="done"
        style={styles.name}
      />
      <AvatarFlowHOC
        ref={avatarFlow}
        setImage={(image) => {
          // Sets no cover yet: that happens with the id, which takes the address held at that
          // moment. The address therefore has to come first.
          address.current = image
        }}
        setDefaultImageId={(id) => setCover({ address: address.current, id })}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 15,
    margin: 15,
    padding: 15,
    borderRadius: 20,
    backgroundColor: white,
  },
  marker: { position: 'absolute', end: -4, bottom: -4 },
  name: { flex: 1, height: 46, ...textStyles.semiBold16 },
})
