import { memo, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { BottomSheet, type BottomSheetRef } from '../sheets/BottomSheet'
import { white } from '../tokens'
import { DoneButton } from './DoneButton'
import { PlacesInput } from './PlacesInput'

interface LocationInputSheetProps {
  ref: Ref<BottomSheetRef>
  /** Takes a place that was chosen, or a text that was changed, with what that may replace. */
  onSubmitEditing: (written: { locationValue: string; replaces: readonly object[] }) => void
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

  // Where nobody is typing, it follows what another device makes of the place.
  const [before, setBefore] = useState(defaultValue)
  if (before !== defaultValue && [before, defaultValue].includes(location)) {
    setBefore(defaultValue)
    setLocation(defaultValue)
  }

  const choose = (locationValue: string) => {
    setLocation(locationValue)
    onSubmitEditing({ locationValue, replaces: [{ location: before }] })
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
