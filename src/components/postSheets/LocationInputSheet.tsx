import { memo, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { BottomSheet, type BottomSheetRef } from '../sheets/BottomSheet'
import { white } from '../tokens'
import type { SubmittedText } from './CaptionInputSheet'
import { DoneButton } from './DoneButton'
import { PlacesInput } from './PlacesInput'

interface LocationInputSheetProps {
  ref: Ref<BottomSheetRef>
  /** Takes a place that was chosen, or a text that was changed. */
  onSubmitEditing: (written: SubmittedText & { locationValue: string }) => void
  /** The present place. */
  defaultValue: string
  placeholder: string
}

/** Asks for a place: any text, or one of the suggestions. What was typed stays as in the sheet for the caption. */
export const LocationInputSheet = memo(function LocationInputSheet(props: LocationInputSheetProps) {
  const { ref, onSubmitEditing, defaultValue, placeholder } = props
  const sheet = useRef<BottomSheetRef>(null)
  /** With the place that had stood there. Where nobody has typed, it follows what another device makes of it. */
  const [typed, setTyped] = useState<{ location: string; before: string }>()
  const { location, before } = typed ?? { location: defaultValue, before: defaultValue }
  if (typed && location === defaultValue) setTyped(undefined)
  useImperativeHandle(ref, () => sheet.current as BottomSheetRef, [])

  const choose = (locationValue: string) => {
    setTyped({ location: locationValue, before })
    onSubmitEditing({ locationValue, replaces: [{ location: before }], takeOthers: () => setTyped(undefined) })
    sheet.current?.dismiss()
  }
  const submit = () => {
    const place = location.trim()
    if (place === defaultValue.trim()) sheet.current?.dismiss()
    else choose(place)
  }

  return (
    <BottomSheet ref={sheet} height={390} label={placeholder} background={white} closesWithKeyboard>
      <View style={styles.content}>
        <PlacesInput
          value={location}
          placeholder={placeholder}
          onChangeText={(location) => setTyped({ location, before })}
          onSubmit={choose}
          onSubmitEditing={submit}
        />
        <DoneButton onPress={submit} />
      </View>
    </BottomSheet>
  )
})

const styles = StyleSheet.create({ content: { flex: 1, paddingTop: 35 } })
