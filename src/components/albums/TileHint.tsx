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
    {(corner) => {
      const turned = corner.startsWith('bottom') && styles.turned
      return (
        <CustomPressable pressedOpacity={1} buttonStyle={[styles.balloon, turned]} onPress={onClose}>
          <TooltipContent
            text={text}
            textWrapperStyles={turned}
            tooltipName={TooltipsNamesEnum.ALBUMS_LIST}
            withPanda
            withNext={false}
          />
        </CustomPressable>
      )
    }}
  </Popover>
)

const styles = StyleSheet.create({
  balloon: { marginHorizontal: 8 }, // off the edge of the screen
  /** Above its tile the balloon points down. What it says is turned once more, and stands upright. */
  turned: { transform: [{ scaleY: -1 }] },
})
