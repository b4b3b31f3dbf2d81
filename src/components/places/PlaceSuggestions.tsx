/*
 * Draws a column of tappable rows, one for each place, and hands the pressed row's text to
 * `onChoose`.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { black10 } from '../tokens'

interface PlaceSuggestionsProps {
  places: string[]
  onChoose: (place: string) => void
}

/**
 * The text of a place is also its key, so `places` must not hold the same one twice.
 */
export const PlaceSuggestions = ({ places, onChoose }: PlaceSuggestionsProps) => (
  <View>
    {places.map((place) => (
      <CustomPressable key={place} buttonStyle={styles.place} onPress={() => onChoose(place)}>
        <Text variant="medium14">{place}</Text>
      </CustomPressable>
    ))}
  </View>
)

const styles = StyleSheet.create({
  place: { alignItems: 'flex-start', minHeight: 44, paddingVertical: 8, borderTopWidth: 0.5, borderColor: black10 },
})
