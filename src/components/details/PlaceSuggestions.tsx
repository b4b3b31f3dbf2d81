/*
 * Draws one pressable line for each place and hands the text of the pressed one to `onChoose`. It
 * keeps no state, and an empty list draws nothing.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { LineIcon } from '../icons/LineIcon'
import { Text } from '../Text'
import { txtMute } from '../tokens'

interface PlaceSuggestionsProps {
  /**
   * The text serves as the React key too, so each place should occur only once.
   */
  places: string[]
  onChoose: (place: string) => void
}

/**
 * Returns the bare lines without a view around them; margins and position are up to the parent.
 */
export const PlaceSuggestions = ({ places, onChoose }: PlaceSuggestionsProps) =>
  places.map((place) => (
    <CustomPressable key={place} buttonStyle={styles.place} onPress={() => onChoose(place)}>
      <LineIcon name="location" color={txtMute} />
      <View style={styles.name}>
        <Text variant="medium14" numberOfLines={1}>
          {place}
        </Text>
      </View>
    </CustomPressable>
  ))

const styles = StyleSheet.create({
  place: { flexDirection: 'row', gap: 10, height: 46, paddingHorizontal: 20 },
  name: { flex: 1 },
})
