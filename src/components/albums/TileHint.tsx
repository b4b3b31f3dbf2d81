import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { Popover } from '../modals/Popover'
import { bgDarkBlured } from '../tokens'
import { TooltipsNamesEnum } from '../tooltips/names'
import { TooltipContent } from '../tooltips/TooltipContent'

interface TileHintProps {
  /** The tile that it points to. */
  anchor: ComponentProps<typeof Popover>['anchor']
  text: string
  onClose?: () => void
}

/** Teaches that there is more to a tile than a tap. Any tap takes it away. */
export const TileHint = ({ anchor, text, onClose = () => {} }: TileHintProps) => (
  <Popover anchor={anchor} isShown needs={100} veilColor={bgDarkBlured} label={text} onClose={onClose}>
    <CustomPressable pressedOpacity={1} buttonStyle={styles.balloon} onPress={onClose}>
      <TooltipContent text={text} tooltipName={TooltipsNamesEnum.ALBUMS_LIST} withPanda withNext={false} />
    </CustomPressable>
  </Popover>
)

/** Off the edge of the screen. */
const styles = StyleSheet.create({ balloon: { marginHorizontal: 8 } })
