import {
  type ComponentProps,
  type ComponentRef,
  type RefObject,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react'
import { StyleSheet, TextInput, useWindowDimensions } from 'react-native'
import { elementOf } from '../browser/elementOf'
import { hasRealKeyboard } from '../input/keyboard.web'

/** A name that is too long for its field ends in dots, as on a phone, until somebody writes in it. */
const cutSoftly = { textOverflow: 'ellipsis' } as object

/** Phones write on behind the text, browsers in front of it. A field for an email tells them no place. */
function writeOnIn(field: HTMLInputElement | HTMLTextAreaElement) {
  field.focus({ preventScroll: true })
  const end = field.value.length
  if (field.selectionEnd === 0) field.setSelectionRange(end, end)
}

/** Where a field comes into focus by itself, it waits for its sheet: what is hidden takes no focus. */
export function SystemTextInput({ autoFocus = false, ref, style, ...props }: ComponentProps<typeof TextInput>) {
  const field = useRef<ComponentRef<typeof TextInput>>(null)
  useImperativeHandle(ref, () => field.current as ComponentRef<typeof TextInput>, [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when it comes
  useEffect(() => {
    if (!autoFocus) return
    const element = elementOf(field.current) as HTMLInputElement | HTMLTextAreaElement
    const focus = () => document.activeElement !== element && writeOnIn(element)
    focus()
    // What fades in is hidden until it begins to. A phone's keyboard would cover a dialog that nobody has read yet.
    if (hasRealKeyboard()) addEventListener('animationstart', focus, { signal: AbortSignal.timeout(1000) })
  }, [])

  const { height, flex } = StyleSheet.flatten(style) ?? {}
  const isAsHighAsText = !!props.multiline && height === undefined && !flex
  useHeightOfText(field, isAsHighAsText)

  return <TextInput ref={field} rows={isAsHighAsText ? 1 : undefined} {...props} style={[cutSoftly, style]} />
}

/**
 * A field of several lines that has no height of its own grows and shrinks with its text, as on a phone. Not every
 * browser does so by itself.
 */
function useHeightOfText(field: RefObject<ComponentRef<typeof TextInput> | null>, isWanted: boolean) {
  useWindowDimensions() // another width breaks the lines elsewhere
  useLayoutEffect(() => {
    if (!isWanted) return
    const element = elementOf(field.current)
    element.style.overflow = 'hidden' // a scroll bar would take room from the lines
    // While it is measured, it is one line high: what scrolls around it would lose its place.
    element.style.marginBottom = `${element.offsetHeight}px`
    element.style.height = 'auto'
    element.style.height = `${element.scrollHeight + element.offsetHeight - element.clientHeight}px`
    element.style.marginBottom = ''
    element.style.overflow = ''
  })
}
