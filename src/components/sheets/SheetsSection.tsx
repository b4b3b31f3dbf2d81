/*
 * Shows two sample sheets, one fitted to its content and one of a fixed height, each opened by a
 * button through its ref. The fitted one can open the other from inside, which shows two sheets
 * stacked.
 */
import { useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Text } from '../Text'
import { btnDefault, FONT_MONTSERRAT } from '../tokens'
import { BottomSheet, type BottomSheetRef } from './BottomSheet'

/** The sheets, menus and pop-ups on the page of components. */
export function SheetsSection() {
  const fitted = useRef<BottomSheetRef>(null)
  // Opened from two places, the page and the fitted sheet. It is a sibling of that sheet and not
  // part of its content, so it stays when the fitted one closes and drops its content.
  const high = useRef<BottomSheetRef>(null)

  return (
    <View style={styles.section}>
      <Opener title="Sheet as high as its content" onPress={() => fitted.current?.present()} />
      <Opener title="Sheet of a fixed height" onPress={() => high.current?.present()} />

      <BottomSheet ref={fitted} label="Fitted">
        <View style={styles.content}>
          <Text style={styles.title}>As high as its content</Text>
          <Opener title="Another one above" onPress={() => high.current?.present()} />
        </View>
      </BottomSheet>
      <BottomSheet ref={high} label="High" height="80%">
        <View style={styles.content}>
          <Text style={styles.title}>80% of the screen</Text>
        </View>
      </BottomSheet>
    </View>
  )
}

/**
 * Shared by the page and the content of the first sheet.
 */
const Opener = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Pressable role="button" style={styles.opener} onPress={onPress}>
    <Text>{title}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  section: { gap: 8 },
  opener: { padding: 14, borderRadius: 12, backgroundColor: btnDefault },
  content: { gap: 16, padding: 20, paddingBottom: 40 },
  title: { fontFamily: FONT_MONTSERRAT.BOLD, fontSize: 20 },
})
