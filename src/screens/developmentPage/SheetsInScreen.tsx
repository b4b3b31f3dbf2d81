/*
 * Shows bottom sheets inside boxes of fixed height instead of over the whole window. They are
 * driven in three ways: shown by a state value, shown at all times while reporting their position,
 * or opened through a ref. Each sample keeps its own state, so they do not affect one another.
 */
import { type PropsWithChildren, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { interpolate, useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { TextInput } from '@/components/TextInput'
import { bgDefault, textStyles } from '@/components/tokens'
import { Example } from './Example'
import { Opener } from './Opener'

/** Sheets that belong to a screen, each in a small one of its own. */
export const SheetsInScreen = () => (
  <>
    <Example name="BottomSheet without a veil">
      <Tray />
    </Example>
    <Example name="BottomSheet that stays">
      <Footer />
    </Example>
    <Example name="BottomSheet that keeps its content">
      <Kept />
    </Example>
  </>
)

/**
 * The sheet is shown while at least one photo is chosen. It is passed as not closable, so 'Choose
 * none' hides it by setting the count to 0.
 */
function Tray() {
  const [chosen, setChosen] = useState(0)
  const tray = useRef<BottomSheetRef>(null)

  return (
    <Screen>
      <Opener title={`Choose one more than ${chosen}`} onPress={() => setChosen(chosen + 1)} />
      <Opener title="Show all of the tray" onPress={() => tray.current?.moveTo(1)} />
      <BottomSheet
        ref={tray}
        isShown={chosen > 0}
        height={[85, 170]}
        hasVeil={false}
        isClosable={false}
        label="Chosen photos"
      >
        <View style={styles.content}>
          <Text style={styles.title}>Chosen: {chosen}</Text>
          <Opener title="Choose none" onPress={() => setChosen(0)} />
        </View>
      </BottomSheet>
    </Screen>
  )
}

function Footer() {
  // Undefined until the sheet first reports where it came to rest.
  const [rest, setRest] = useState<number>()
  const position = useSharedValue(height)
  // Position falls as the sheet rises. With a height of 340, position 270 gives scale 1, 205 gives
  // 0.8 and 140 gives 0.6; clamp holds the scale at those ends beyond that range.
  const picture = useAnimatedStyle(() => ({
    transform: [{ scale: interpolate(position.get(), [height - 200, height - 70], [0.6, 1], 'clamp') }],
  }))

  return (
    <Screen>
      <Animated.View testID="picture" style={[styles.picture, picture]} />
      <BottomSheet
        isShown
        height={[70, 'content']}
        hasVeil={false}
        isClosable={false}
        position={position}
        label="About the photo"
        onRest={setRest}
      >
        <View style={styles.content}>
          <Text style={styles.title}>Rests at height {rest}</Text>
          <Text>The picture becomes smaller as the sheet rises.</Text>
          <Text>Its highest place is that of its content.</Text>
        </View>
      </BottomSheet>
    </Screen>
  )
}

/**
 * Opened by calling present() on the ref, with no state here for being shown. Text typed in the
 * input is meant to survive closing, hence keepsContent.
 */
function Kept() {
  const sheet = useRef<BottomSheetRef>(null)

  return (
    <Screen>
      <Opener title="Write a note" onPress={() => sheet.current?.present()} />
      <BottomSheet ref={sheet} height="85%" keepsContent label="Write a note">
        <View style={styles.content}>
          <TextInput placeholder="Still there next time" style={styles.title} />
        </View>
      </BottomSheet>
    </Screen>
  )
}

/**
 * Defined below its users, which works because they read it when they render, after the module has
 * been evaluated.
 */
const Screen = ({ children }: PropsWithChildren) => <View style={styles.screen}>{children}</View>

/**
 * Used by the box's style and by the positions in Footer, so the two stay in step when it changes.
 */
const height = 340

/**
 * The hidden overflow clips whatever part of a sheet lies outside its box.
 */
const styles = StyleSheet.create({
  screen: { height, gap: 15, padding: 15, borderRadius: 12, overflow: 'hidden', backgroundColor: bgDefault },
  picture: { width: 200, height: 200, alignSelf: 'center', borderRadius: 100, backgroundColor: '#F8C9D4' },
  content: { gap: 12, paddingHorizontal: 20, paddingBottom: 20 },
  title: { ...textStyles.bold16 },
})
