/*
 * Lets somebody write a place freely or take one from a list below the field. The text itself
 * belongs to the parent, while `typed` holds a copy that exists only to drive the search in
 * `usePlaces`. Each keystroke sets both; clearing `typed` empties the list and leaves the place as
 * it is. That happens at once after a choice, and with a delay after the field loses the focus.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { TextInput } from '../TextInput'
import { DetailLabel } from './DetailLabel'
import { PlaceSuggestions } from './PlaceSuggestions'
import { usePlaces } from './usePlaces'

interface PlaceRowProps {
  place: string
  onChange: (place: string) => void
  label?: string
  onFocus?: () => void
  onBlur?: () => void
}

/** A tap on a suggestion takes the focus from the field before it is one. */
const tapTime = 250

/** The place of an entry: any text, or one of the suggestions, which are there while somebody types. */
export function PlaceRow({ place, onChange, label, onFocus, onBlur }: PlaceRowProps) {
  const { t } = useTranslation()
  // Starts empty rather than with `place`, so a place that the entry already has brings up no
  // suggestions until its text is changed.
  const [typed, setTyped] = useState('')
  const [isLeft, setIsLeft] = useState(false)
  const places = usePlaces(typed)

  // Clearing at once on blur would remove the suggestion under the finger before its press counts,
  // so the list stays for `tapTime`. If the focus returns sooner, `isLeft` turns false and the
  // cleanup stops the timer, which keeps the list.
  useEffect(() => {
    if (!isLeft) return
    const timer = setTimeout(() => setTyped(''), tapTime)
    return () => clearTimeout(timer)
  }, [isLeft])

  // An empty `typed` also makes `usePlaces` drop a search that is still under way, so a late
  // answer cannot open the list again after the choice.
  const choose = (chosen: string) => {
    onChange(chosen)
    setTyped('')
    hideKeyboard()
  }

  return (
    <View>
      <View style={styles.row}>
        <DetailLabel>{label ?? t('Location')}</DetailLabel>
        <TextInput
          value={place}
          placeholder={t('addPlace')}
          aria-label={t('addPlace')}
          returnKeyType="done"
          autoCorrect={false}
          style={styles.input}
          onChangeText={(text) => {
            onChange(text)
            setTyped(text)
          }}
          onFocus={() => {
            setIsLeft(false)
            onFocus?.()
          }}
          onBlur={() => {
            setIsLeft(true)
            onBlur?.()
          }}
        />
      </View>
      <View style={styles.suggestions}>
        <PlaceSuggestions places={places} onChoose={choose} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, minHeight: 50, fontSize: 14 },
  suggestions: { marginHorizontal: -20 },
})
