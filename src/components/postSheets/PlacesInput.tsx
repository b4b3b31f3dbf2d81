/*
 * Puts a text field above a scrolling list of suggested places. The text belongs to the caller:
 * typing goes out through onChangeText and comes back as value, which also feeds the suggestions.
 * Taps on a suggestion are handled while the keyboard is up, so one tap is enough to choose.
 */
import { memo } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { PlaceSuggestions } from '../details/PlaceSuggestions'
import { usePlaces } from '../details/usePlaces'
import { TextInput } from '../TextInput'
import { black10, black50, textStyles } from '../tokens'

interface PlacesInputProps {
  value: string
  placeholder?: string
  onChangeText: (text: string) => void
  /** Takes the suggestion that was pressed. */
  onSubmit: (place: string) => void
  /** The key that ends the typing. */
  onSubmitEditing: () => void
}

/** A field for a place, with the places that fit what has been typed. */
export const PlacesInput = memo(function PlacesInput(props: PlacesInputProps) {
  const { value, placeholder, onChangeText, onSubmit, onSubmitEditing } = props
  // Looked up from the value and not from the typing itself, so a text the caller restores or
  // changes brings its suggestions too.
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
        <PlaceSuggestions places={places} onChoose={onSubmit} />
      </ScrollView>
    </>
  )
})

/**
 * Without the outline set to 0, a browser would draw its focus ring around the field.
 */
const styles = StyleSheet.create({
  field: {
    height: 45,
    marginHorizontal: 20,
    borderBottomWidth: 1,
    borderColor: black10,
    ...textStyles.medium16,
    outlineWidth: 0,
  },
})
