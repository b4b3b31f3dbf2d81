import { memo, type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { BottomSheet, type BottomSheetRef } from '../sheets/BottomSheet'
import { white } from '../tokens'
import { DoneButton } from './DoneButton'
import { PlacesInput } from './PlacesInput'
import { type SubmittedText, useKeptField } from './useKeptField'

interface LocationInputSheetProps {
  ref: Ref<BottomSheetRef>
  /** What the place is about. */
  id: string
  /** Takes a place that was chosen, or a text that was changed. */
  onSubmitEditing: (written: SubmittedText & { locationValue: string }) => void
  /** The present place. */
  defaultValue: string
  placeholder: string
}

/** Asks for a place: any text, or one of the suggestions. What was typed stays as in the sheet for the caption. */
export const LocationInputSheet = memo(function LocationInputSheet(props: LocationInputSheetProps) {
  const { ref, id, onSubmitEditing, defaultValue, placeholder } = props
  const sheet = useRef<BottomSheetRef>(null)
  const { text, write, isNew, beginSending } = useKeptField('location', id, defaultValue)
  useImperativeHandle(ref, () => sheet.current as BottomSheetRef, [])

  const choose = (place: string) => {
    if (isNew(place)) onSubmitEditing({ locationValue: place, ...beginSending(place) })
    else write(place)
    sheet.current?.dismiss()
  }

  return (
    <BottomSheet ref={sheet} height={390} label={placeholder} background={white} closesWithKeyboard>
      <View style={styles.content}>
        <PlacesInput
          value={text}
          placeholder={placeholder}
          onChangeText={write}
          onSubmit={choose}
          onSubmitEditing={() => choose(text.trim())}
        />
        <DoneButton onPress={() => choose(text.trim())} />
      </View>
    </BottomSheet>
  )
})

const styles = StyleSheet.create({ content: { flex: 1, paddingTop: 35 } })
