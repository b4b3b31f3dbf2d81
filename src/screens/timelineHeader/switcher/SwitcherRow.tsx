/*
 * Draws one row of the switcher: avatar, name, the unseen count and, where the picture may be
 * changed, a marker for that. It keeps no state; the caller decides what is current and what a tap
 * does. The marker lies beside the row's pressable and not inside it, so each has its own press
 * handler.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { EditMarker } from '@/components/icons/EditMarker'
import { Text } from '@/components/Text'
import { alertDefault, bgDefault, HIT_SLOP, white } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { useTranslation } from '@/localization/translate'

interface SwitcherRowProps {
  /**
   * Forms the testID as well: Mia gives profile_Mia, and two rows with the same name share one.
   */
  name: string
  picture?: string | null
  isCurrent: boolean
  /** How much has happened there that the user has not seen. */
  unseen?: number
  /** Offers another picture. */
  onChangeAvatar?: () => void
  onPress: () => void
}

/**
 * Rows that pass no unseen count, such as those of groups, fall back to 0 and show neither dot nor
 * number.
 */
export function SwitcherRow({ name, picture, isCurrent, unseen = 0, onChangeAvatar, onPress }: SwitcherRowProps) {
  const { t } = useTranslation()
  return (
    <View style={isCurrent && styles.current}>
      <CustomPressable
        aria-current={isCurrent}
        testID={`profile_${name}`}
        buttonStyle={[styles.row, onChangeAvatar && styles.indented]}
        onPress={onPress}
      >
        <Avatar
          user={{ nickname: name, file_path: picture }}
          size={40}
          oneBackgroundColor={isCurrent ? white : bgDefault}
          customStyles={styles.avatar}
        />
        <Text variant={isCurrent ? 'bold14' : 'medium14'} numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {unseen > 0 && (
          <>
            <View style={styles.dot} />
            <Text variant="semiBold12">{unseen}</Text>
          </>
        )}
      </CustomPressable>
      {onChangeAvatar && (
        <CustomPressable
          aria-label={t('chooseAvatarFrom')}
          hitSlop={HIT_SLOP.regular}
          buttonStyle={styles.marker}
          onPress={onChangeAvatar}
        >
          <EditMarker />
        </CustomPressable>
      )}
    </View>
  )
}

/**
 * The marker is positioned absolutely and takes no room in the row. The indented style therefore
 * moves the content from 20 to 32 at the start; paddingStart wins over paddingHorizontal.
 */
const styles = StyleSheet.create({
  current: { backgroundColor: bgDefault },
  row: { flexDirection: 'row', justifyContent: 'flex-start', height: 60, paddingHorizontal: 20 },
  indented: { paddingStart: 32 },
  avatar: { marginRight: 12 },
  name: { flexShrink: 1 },
  dot: { width: 8, height: 8, marginStart: 10, marginEnd: 5, borderRadius: 4, backgroundColor: alertDefault },
  marker: { position: 'absolute', start: 18, top: 18 },
})
