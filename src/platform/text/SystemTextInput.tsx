import { useBottomSheetInternal } from '@gorhom/bottom-sheet'
import { type ComponentProps, type ReactNode, useCallback, useEffect, useRef } from 'react'
import { TextInput } from 'react-native'

type Props = ComponentProps<typeof TextInput>

/** Inside a sheet, the field tells the sheet to make room for the keyboard. */
export function SystemTextInput(props: Props): ReactNode {
  const sheet = useBottomSheetInternal(true)
  return sheet ? <FieldInSheet {...props} keyboard={sheet.animatedKeyboardState} /> : <TextInput {...props} />
}

interface FieldInSheetProps extends Props {
  keyboard: NonNullable<ReturnType<typeof useBottomSheetInternal>>['animatedKeyboardState']
}

/**
 * The sheet moves for the field that is named as the keyboard's target. The library has a field that does this, but it
 * wraps an older kind of gesture, with which the app ends when the field comes on the screen.
 */
function FieldInSheet({ keyboard, onFocus, onBlur, ...props }: FieldInSheetProps) {
  const own = useRef<number>(undefined)
  const aimAt = useCallback((target?: number) => keyboard.set({ ...keyboard.get(), target }), [keyboard])
  const letGo = useCallback(() => {
    if (own.current !== undefined && keyboard.get().target === own.current) aimAt(undefined)
  }, [keyboard, aimAt])
  useEffect(() => letGo, [letGo])

  return (
    <TextInput
      {...props}
      onFocus={(event) => {
        own.current = event.nativeEvent.target
        aimAt(own.current)
        onFocus?.(event)
      }}
      onBlur={(event) => {
        setTimeout(letGo) // another field of the sheet may take over
        onBlur?.(event)
      }}
    />
  )
}
