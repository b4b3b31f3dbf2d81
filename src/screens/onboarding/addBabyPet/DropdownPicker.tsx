/*
 * Lets somebody choose one of a few options from a list that unfolds beneath the current one. The
 * parent owns the choice: it passes currentItem in and gets the new one through setItem, while
 * this component only remembers whether the list is open. Options are matched by their type and
 * not by identity, so the parent may build a new list for each render.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated'
import { FadeIn300, FadeOut150 } from '@/components/animation/motion'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ArrowChevron } from '@/components/icons/ArrowChevron'
import { bgDefault, ELEMENTS_DIMENSIONS, FONT_MONTSERRAT, floatingShadow, textStyles, white } from '@/components/tokens'
import type { TypeOption } from './subjectKinds'

interface DropdownPickerProps<Item extends TypeOption> {
  /**
   * The types must differ from one another, because type serves both as the key of a row and as
   * the way to find the current one.
   */
  items: Item[]
  currentItem: Item
  setItem: (item: Item) => void
}

/** A row with the current choice. Pressed, it shows all of them over what lies below. */
export function DropdownPicker<Item extends TypeOption>({ items, currentItem, setItem }: DropdownPickerProps<Item>) {
  const [isOpen, setIsOpen] = useState(false)
  // The style depends on isOpen, so the arrow turns gradually between 0 and 180 degrees instead of
  // jumping.
  const chevron = useAnimatedStyle(() => ({ transform: [{ rotate: withTiming(isOpen ? '180deg' : '0deg') }] }))

  // Choosing closes the list in the same go. Pressing the top row while the list is open comes
  // here too, with the current item, so setItem is also called when nothing has changed.
  const choose = (item: Item) => {
    setItem(item)
    setIsOpen(false)
  }

  return (
    <View>
      <CustomPressable
        title={items.find(({ type }) => type === currentItem.type)?.title}
        aria-expanded={isOpen}
        buttonStyle={styles.current}
        titleStyle={[styles.title, styles.chosen]}
        onPress={() => (isOpen ? choose(currentItem) : setIsOpen(true))}
      >
        <Animated.View style={[styles.chevron, chevron]}>
          <ArrowChevron />
        </Animated.View>
      </CustomPressable>
      {isOpen && (
        <Animated.View role="menu" entering={FadeIn300} exiting={FadeOut150} style={styles.list}>
          {items.map((item) => {
            const isCurrent = item.type === currentItem.type
            return (
              <CustomPressable
                key={item.type}
                title={item.title}
                role="menuitem"
                buttonStyle={[styles.item, isCurrent && styles.currentItem]}
                titleStyle={[styles.title, isCurrent && styles.chosen]}
                onPress={() => choose(item)}
              />
            )
          })}
        </Animated.View>
      )}
    </View>
  )
}

/**
 * The list is positioned absolutely, so opening it doesn't push down what follows. Its top of 56
 * is the row's height of 46 and a gap of 10; a new height needs a new top.
 */
const styles = StyleSheet.create({
  current: {
    width: ELEMENTS_DIMENSIONS.buttonAndInputWidth,
    height: 46,
    borderRadius: 15,
    backgroundColor: white,
  },
  title: { ...textStyles.medium16, textTransform: 'capitalize' },
  chosen: { fontFamily: FONT_MONTSERRAT.BOLD },
  chevron: { position: 'absolute', right: 25 },
  list: {
    position: 'absolute',
    top: 56,
    left: 0,
    right: 0,
    padding: 8,
    borderRadius: 10,
    backgroundColor: white,
    boxShadow: floatingShadow,
  },
  item: { height: 30, borderRadius: 6 },
  currentItem: { backgroundColor: bgDefault },
})
