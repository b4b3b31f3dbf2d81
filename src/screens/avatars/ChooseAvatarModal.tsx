/*
 * Shows the default avatars as a grid of radio buttons and hands over the selected one when the
 * button below is pressed. A tap on a tile only moves the selection, which lives in this
 * component, so the caller hears nothing until the choice is confirmed. The list comes from the
 * caller and may be empty at first; the grid then fills when it arrives.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { PlusRoundedIcon } from '@/components/icons/PlusRoundedIcon'
import { Text } from '@/components/Text'
import { bgDefault, btnDisabled, DeviceMetrics, selectorDefault, transparent, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import type { DefaultAvatar } from '@/store'

interface ChooseAvatarModalProps {
  defaultAvatars: readonly DefaultAvatar[]
  onChoose: (avatar: DefaultAvatar) => void
}

/** The avatars that the service offers, to choose one of them. */
export function ChooseAvatarModal({ defaultAvatars, onChoose }: ChooseAvatarModalProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  // Undefined until the first tap, which keeps the button disabled. The whole avatar is kept, as
  // onChoose needs its path as well as its id.
  const [selected, setSelected] = useState<DefaultAvatar>()

  return (
    <>
      <Text role="heading" variant="bold16" style={styles.title}>
        {t('brisvaleAvatars')}
      </Text>
      <ScrollView role="radiogroup" aria-label={t('brisvaleAvatars')} contentContainerStyle={styles.grid}>
        {defaultAvatars.map((avatar, i) => {
          // Compared by id and not by object, so the mark survives when the list is loaded again
          // with new objects.
          const isSelected = avatar.id === selected?.id
          return (
            <CustomPressable
              key={avatar.id}
              role="radio"
              aria-label={`${t('brisvaleAvatars')} ${i + 1}`}
              aria-checked={isSelected}
              buttonStyle={[styles.tile, isSelected && styles.selected]}
              onPress={() => setSelected(avatar)}
            >
              <Picture path={avatar.file_path} isSelected={isSelected} />
            </CustomPressable>
          )
        })}
      </ScrollView>
      <View style={[styles.footer, { marginBottom: bottom + 10 }]}>
        <SolidButton
          title={t('Next')}
          width={DeviceMetrics.window.width - 30}
          isReady={!!selected}
          disabled={!selected}
          func={() => selected && onChoose(selected)}
        />
      </View>
    </>
  )
}

/**
 * The content of one tile. The path is either one of two reserved words or the address of a
 * picture.
 */
function Picture({ path, isSelected }: { path: string; isSelected: boolean }) {
  // The tile itself stays, empty but selectable.
  if (path === 'none') return null
  if (path === 'icon') return <PlusRoundedIcon fill={white} style={styles.plus} />
  return (
    <Image
      source={getCachedUrl(path)}
      contentFit="contain"
      accessibilityLabel=""
      style={[styles.picture, isSelected && styles.selectedPicture]}
    />
  )
}

const margin = 15
/**
 * Four tiles fill a row exactly, each with a margin to its right, and the grid adds one at the
 * left. In a window 390 wide a side is (390 - 15) / 4 - 15 = 78.75, and 15 + 4 * (78.75 + 15) is
 * 390 again. Change the margin in one place only, or the fourth tile wraps.
 */
const side = (DeviceMetrics.window.width - margin) / 4 - margin

/**
 * Each tile has a border from the start, transparent until it is selected, so that selecting does
 * not shrink the picture. The picture's radius of 13 is the tile's 15 less that border of 2.
 */
const styles = StyleSheet.create({
  title: { textAlign: 'center', marginBottom: 20 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingLeft: margin },
  tile: {
    width: side,
    height: side,
    marginRight: margin,
    marginBottom: margin,
    borderWidth: 2,
    borderColor: transparent,
    borderRadius: 15,
    backgroundColor: btnDisabled,
  },
  selected: { borderColor: selectorDefault },
  picture: { width: '100%', height: '100%', borderRadius: 13 },
  selectedPicture: { borderWidth: 1, borderColor: bgDefault },
  plus: { marginBottom: 20 },
  footer: { alignItems: 'center', paddingTop: 10 },
})
