import { type ComponentProps, type ComponentRef, useEffect, useImperativeHandle, useRef } from 'react'
import { TextInput } from 'react-native'
import { elementOf } from '../browser/elementOf'

/** A name that is too long for its field ends in dots, as on a phone, until somebody writes in it. */
const cutSoftly = { textOverflow: 'ellipsis' } as object

/** Where a field comes into focus by itself, it waits for its sheet: what is hidden takes no focus. */
export function SystemTextInput({ autoFocus = false, ref, style, ...props }: ComponentProps<typeof TextInput>) {
  const field = useRef<ComponentRef<typeof TextInput>>(null)
  useImperativeHandle(ref, () => field.current as ComponentRef<typeof TextInput>, [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when it comes
  useEffect(() => {
    if (autoFocus) elementOf(field.current).focus({ preventScroll: true })
  }, [])

  return <TextInput ref={field} {...props} style={[cutSoftly, style]} />
}
