/*
 * Draws a pressable tile in the size that the layout gives to cards, with the art at the bottom
 * and an icon and a label laid over it. It keeps no state: what a press does is up to the caller.
 */
import { StyleSheet } from 'react-native'
import { useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { AlbumCardTile } from '@/components/art/albums/AlbumCardTile'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { PlusFolderIcon } from '@/components/icons/albums'
import { Text } from '@/components/Text'
import { txtMute } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/** Stands behind the last card and makes another one. */
export function NewCardTile({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation()
  const { CARD_WIDTH, CARD_HEIGHT } = useAlbumsLayoutSizes()
  return (
    <CustomPressable
      pressedOpacity={0.7}
      buttonStyle={[styles.tile, { width: CARD_WIDTH, height: CARD_HEIGHT }]}
      onPress={onPress}
    >
      <AlbumCardTile cardWidth={CARD_WIDTH} cardHeight={CARD_HEIGHT} link="PlusButtonIcon" />
      <PlusFolderIcon style={styles.plus} />
      <Text variant="bold14" style={styles.text}>
        {t('foldersScreen.plusButtonText')}
      </Text>
    </CustomPressable>
  )
}

/**
 * The icon and the label are out of the flow, so they don't push the art about. Their `top` is a
 * share of the parent's height: at 200 the icon starts at 76 and the label at 116.
 */
const styles = StyleSheet.create({
  tile: { justifyContent: 'flex-start' },
  plus: { position: 'absolute', top: '38%' },
  text: { position: 'absolute', top: '58%', color: txtMute, textAlign: 'center', paddingHorizontal: 12 },
})
