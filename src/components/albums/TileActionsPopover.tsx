/*
 * Lists actions in a popover beside an anchor. `TileActions` keeps `modalItems` for itself, works
 * out from their number how much room the list needs, and hands its other props to `Popover`.
 * `TileActionsPopover` draws the rows and can stand without a popover. Pressing a row runs its
 * `callback` and nothing else, so closing is up to the caller.
 */
import { type ComponentProps, memo, type ReactNode } from 'react'
import { type ColorValue, StyleSheet, View } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { Popover } from '../modals/Popover'
import { Text } from '../Text'
import { black10, bluredTooltipBackgroundColor, floatingShadow, txtIcnDefault, white } from '../tokens'
import { ALBUMS_MODAL_ITEM_HEIGHT, ALBUMS_MODAL_MIN_WIDTH } from './layoutSizes'

export interface TileAction {
  /** No two are called the same. */
  title: string
  icon: ReactNode
  /**
   * For the title alone; `icon` is drawn as it is given.
   */
  color?: ColorValue
  /** The tile closes the popover first. */
  callback: () => void
}

type TileActionsProps = Pick<
  ComponentProps<typeof Popover>,
  'anchor' | 'isShown' | 'lifted' | 'within' | 'label' | 'onClose'
> & {
  /**
   * The list is memoized and compares this by reference: the same array spares it a render, and an
   * array changed in place would not be drawn again.
   */
  modalItems: TileAction[]
}

/** What can be done with the tile that was held: a short list beside it. */
export const TileActions = ({ modalItems, ...popover }: TileActionsProps) => (
  <Popover
    {...popover}
    needs={modalItems.length * ALBUMS_MODAL_ITEM_HEIGHT + 2 * gap}
    veilColor={bluredTooltipBackgroundColor}
    style={styles.beside}
  >
    <TileActionsPopover modalItems={modalItems} />
  </Popover>
)

/** The list alone. */
export const TileActionsPopover = memo(function TileActionsPopover({ modalItems }: { modalItems: TileAction[] }) {
  // The title is the key of its row, hence the rule that no two are alike. Each row but the first
  // has a line above it, so three actions have two lines.
  return (
    <View style={styles.list}>
      {modalItems.map(({ title, icon, color = txtIcnDefault, callback }, i) => (
        <CustomPressable
          key={title}
          role="menuitem"
          pressedOpacity={0.5}
          buttonStyle={[styles.row, i > 0 && styles.ruled]}
          onPress={callback}
        >
          <Text variant="semiBold16" style={{ color }}>
            {title}
          </Text>
          {icon}
        </CustomPressable>
      ))}
    </View>
  )
})

/**
 * Free space above and below the list, counted twice in `needs`: three actions ask for 3 * 50 + 2
 * * 5 = 160. It must stand before `styles`, which reads it as the module loads.
 */
const gap = 5

const styles = StyleSheet.create({
  beside: { paddingHorizontal: 10 },
  list: {
    minWidth: ALBUMS_MODAL_MIN_WIDTH,
    marginVertical: gap,
    borderRadius: 15,
    backgroundColor: white,
    boxShadow: floatingShadow,
  },
  row: {
    height: ALBUMS_MODAL_ITEM_HEIGHT,
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 15,
    paddingLeft: 15,
    paddingRight: 14,
  },
  ruled: { borderTopWidth: 0.5, borderColor: black10 },
})
