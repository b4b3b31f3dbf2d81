/*
 * Shows the Studio templates of the store twice over: in the app's own tab, and in a plain list of
 * two columns. Both read the same state, so a comparison of the two rests on the same templates.
 */
import { FlatList, Image, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { TemplatesTab } from '@/screens/studio/templates/TemplatesTab'
import { CARD_VERTICAL_SPACING, useCardsSizes } from '@/screens/studio/useCardsSizes'
import { useCustomSelector } from '@/store'

/**
 * Stands outside the component, so the tab gets the same function at every render.
 */
const nothing = () => {}

export function Templates() {
  const templates = useCustomSelector((state) => state.studioTemplates) ?? undefined
  return <TemplatesTab templates={templates} onPlay={nothing} onPersonalize={nothing} />
}

/** The same pictures in the same places, and nothing else: what the templates are measured against. */
export function BareTemplates() {
  const templates = useCustomSelector((state) => state.studioTemplates)
  const { TEMPLATE_IMAGE_WIDTH: width, TEMPLATE_IMAGE_HEIGHT: height } = useCardsSizes()
  // The view adds 40 below each picture: one 200 high takes 240, plus the vertical spacing.
  return (
    <FlatList
      data={templates ?? undefined}
      numColumns={2}
      keyExtractor={({ uid }) => uid}
      renderItem={({ item }) => (
        <View style={{ width, height: height + 40, marginTop: CARD_VERTICAL_SPACING, marginLeft: 20 }}>
          <Image source={{ uri: getCachedUrl(item.thumbnail) }} style={{ width, height }} />
        </View>
      )}
    />
  )
}
