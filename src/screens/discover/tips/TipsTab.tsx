/*
 * Lists the tips from the store and opens the one that is pressed. Until the store has them, a
 * loader stands in place of the list and is given the workflow that fetches them. The component
 * follows infoTips, so the list appears as soon as they are there.
 */
import { FlatList, StyleSheet, View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ArrowChevron } from '@/components/icons/ArrowChevron'
import { Text } from '@/components/Text'
import { white } from '@/components/tokens'
import { StillToLoad } from '@/components/widgets/StillToLoad'
import { Image } from '@/platform/views/Image'
import { type InfoTip, useCustomSelector, WorkflowRunner } from '@/store'

/** What helps to keep more of the days with a child or a pet. */
export function TipsTab() {
  const tips = useCustomSelector((state) => state.infoTips)
  // An empty array is truthy: it shows an empty list and does not bring the loader back. Only null
  // or undefined does.
  if (!tips) return <StillToLoad load={() => WorkflowRunner.run(['tooltips', 'getInfoTips'])} />
  return (
    <FlatList
      data={tips}
      keyExtractor={({ uid }, index) => uid || String(index)}
      renderItem={({ item }) => <TipListItem {...item} />}
      contentContainerStyle={styles.list}
    />
  )
}

/**
 * The animation and the text travel along as params, because TipScreen does not look the tip up by
 * its uid.
 */
const TipListItem = ({ title, thumbnail, thumbnailBackgroundColor, animation, text }: InfoTip) => (
  <CustomPressable
    pressedOpacity={0.6}
    buttonStyle={styles.tip}
    onPress={() => rootNavigate('Tip', { animation, text })}
  >
    <View style={[styles.ground, { backgroundColor: thumbnailBackgroundColor }]}>
      <Image source={thumbnail} accessibilityLabel="" contentFit="contain" style={styles.picture} />
    </View>
    <Text variant="semiBold15" style={styles.title}>
      {title}
    </Text>
    <View style={styles.arrow}>
      <ArrowChevron />
    </View>
  </CustomPressable>
)

/**
 * The title takes up the free width, which pushes the arrow to the far end and wraps long titles.
 * A picture of 50 in its ground of 62 leaves 6 on each side.
 */
const styles = StyleSheet.create({
  list: { gap: 10, paddingHorizontal: 15, paddingBottom: 30 },
  tip: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    gap: 14,
    padding: 12,
    borderRadius: 15,
    backgroundColor: white,
  },
  ground: { width: 62, height: 62, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  picture: { width: 50, height: 50 },
  title: { flex: 1, lineHeight: 20 },
  arrow: { transform: [{ rotate: '-90deg' }] },
})
