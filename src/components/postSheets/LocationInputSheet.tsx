import { memo, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { BottomSheet, type BottomSheetRef } from '../sheets/BottomSheet'
import { white } from '../tokens'
import { DoneButton } from './DoneButton'
import { PlacesInput } from './PlacesInput'

interface LocationInputSheetProps {
  ref: Ref<BottomSheetRef>
  /** Takes a place that was chosen, or a text that was changed. */
  onSubmitEditing: (written: { locationValue: string }) => void
  /** The present place. */
  defaultValue: string
  placeholder: string
}

/** Asks for a place: any text, or one of the suggestions. What was typed stays as in the sheet for the caption. */
export const LocationInputSheet = memo(function LocationInputSheet(props: LocationInputSheetProps) {
  const { ref, onSubmitEditing, defaultValue, placeholder } = props
  const sheet = useRef<BottomSheetRef>(null)
  const [location, setLocation] = useState(defaultValue)
  useImperativeHandle(ref, () => sheet.current as BottomSheetRef, [])

  // Another device may have changed the place while somebody is typing.
  const [before, setBefore] = useState(defaultValue)
  if (before !== defaultValue) {
    setBefore(defaultValue)
    if (location === before) setLocation(defaultValue)
  }

  const choose = (locationValue: string) => {
    onSubmitEditing({ locationValue })
    sheet.current?.dismiss()
  }
  const submit = () => {
    const typed = location.trim()
    if (typed === defaultValue.trim()) sheet.current?.dismiss()
    else choose(typed)
  }

  return (
    <BottomSheet ref={sheet} height={390} label={placeholder} background={white} closesWithKeyboard>
      <View style={styles.content}>
        <PlacesInput
          value={location}
          placeholder={placeholder}
          onChangeText={setLocation}
          onSubmit={choose}
          onSubmitEditing={submit}
        />
        <DoneButton onPress={submit} />
      </View>
    </BottomSheet>
  )
})

const styles = StyleSheet.create({ content: { flex: 1, paddingTop: 35 } })
