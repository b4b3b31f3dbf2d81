import { memo, useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { findPlaces } from '@/platform/services/places'
import { CustomPressable } from '../buttons/CustomPressable'
import { LineIcon } from '../icons/LineIcon'
import { Text } from '../Text'
import { TextInput } from '../TextInput'
import { black10, black50, textStyles, txtMute } from '../tokens'

interface PlacesInputProps {
  value: string
  placeholder?: string
  onChangeText: (text: string) => void
  /** Takes the suggestion that was pressed. */
  onSubmit: (place: string) => void
  /** The key that ends the typing. */
  onSubmitEditing: () => void
}

const untilSearch = 300

/** A field for a place, with the places that fit what has been typed. */
export const PlacesInput = memo(function PlacesInput(props: PlacesInputProps) {
  const { value, placeholder, onChangeText, onSubmit, onSubmitEditing } = props
  const places = usePlaces(value)

  return (
    <>
      <TextInput
        autoFocus
        value={value}
        placeholder={placeholder}
        placeholderTextColor={black50}
        aria-label={placeholder}
        returnKeyType="done"
        style={styles.field}
        onChangeText={onChangeText}
        onSubmitEditing={onSubmitEditing}
      />
      <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
        {places.map((place) => (
          <CustomPressable key={place} buttonStyle={styles.place} onPress={() => onSubmit(place)}>
            <LineIcon name="location" color={txtMute} />
            <View style={styles.name}>
              <Text variant="medium14" numberOfLines={1}>
                {place}
              </Text>
            </View>
          </CustomPressable>
        ))}
      </ScrollView>
    </>
  )
})

/** Nobody is asked for the text that the field opened with. */
function usePlaces(typed: string) {
  const [opening] = useState(typed)
  const [places, setPlaces] = useState<string[]>([])
  const text = typed.trim()

  useEffect(() => {
    if (!text || text === opening.trim()) return setPlaces([])
    let isWanted = true
    const search = async () => {
      const found = await findPlaces(text).catch(() => [])
      if (isWanted) setPlaces(found)
    }
    const timer = setTimeout(search, untilSearch)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [text, opening])

  return places
}

const styles = StyleSheet.create({
  field: {
    height: 45,
    marginHorizontal: 20,
    borderBottomWidth: 1,
    borderColor: black10,
    ...textStyles.medium16,
    outlineWidth: 0,
  },
  place: { flexDirection: 'row', gap: 10, height: 46, paddingHorizontal: 20 },
  name: { flex: 1 },
})
