/*
 * A text field with a search icon at its start and, at its end, either a small preloader or a
 * button that clears it. Each change goes to `onChangeText` at once and to `onSearch` after a
 * pause in typing. The preloader shows from the first change until the caller calls `done` or the
 * text becomes empty. The text may be held by the caller or by the component itself.
 */
import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { CrossSmall } from '../icons/CrossSmall'
import { Search } from '../icons/Search'
import { TextInput } from '../TextInput'
import { searchInputBorder, textStyles, txtIcnDefault, white } from '../tokens'
import { Preloader } from './Preloader'

interface SearchInputProps {
  /** Called when the typing pauses; the caller calls `done` when its results are there. */
  onSearch?: (text: string, done: () => void) => void
  /** Where the caller holds the text, which `onChangeText` tells of every change. */
  value?: string
  onChangeText?: (text: string) => void
  onClear?: () => void
  placeholder?: string
  autoFocus?: boolean
  /**
   * When false, the clear button stays in place during a search.
   */
  showPreloader?: boolean
  /** Takes no text and lets touches through to what surrounds it. */
  disableInput?: boolean
  containerStyles?: StyleProp<ViewStyle>
}

/** Debounces the search while somebody types. */
const debounceTime = 500

export function SearchInput({
  onSearch,
  value,
  onChangeText,
  onClear,
  placeholder,
  autoFocus = false,
  showPreloader = true,
  disableInput = false,
  containerStyles,
}: SearchInputProps) {
  const { t } = useTranslation()
  const field = useRef<ComponentRef<typeof TextInput>>(null)
  // An object rather than a bare string: each change makes a new one, so the effect below restarts
  // its timer even if the text ends up the same. It is undefined until the first change, so
  // mounting starts no search.
  const [typed, setTyped] = useState<{ text: string }>()
  const [isSearching, setIsSearching] = useState(false)
  // A `value` from the caller wins, even an empty one; the typed text counts only where `value` is
  // left out.
  const text = value ?? typed?.text ?? ''

  // Reads the text and `onSearch` as they are when the timer fires, and needs no place among the
  // effect's dependencies. A caller that passes a new function in each render therefore doesn't
  // restart the pause.
  const search = useEffectEvent(() => onSearch?.(text, () => setIsSearching(false)))
  useEffect(() => {
    if (!typed) return
    // Typing "a" at 0 ms and "ab" at 300 ms cancels the first timer and searches once, for "ab",
    // at 800 ms. Unmounting cancels a waiting search, too.
    const timer = setTimeout(search, debounceTime)
    return () => clearTimeout(timer)
  }, [typed])

  const change = (next: string) => {
    setTyped({ text: next })
    setIsSearching(!!next)
    onChangeText?.(next)
  }

  // Takes the same way as typing, so `onChangeText` hears of the empty text before `onClear` is
  // called, and a search for the empty text follows after the pause.
  const clear = () => {
    change('')
    field.current?.focus()
    onClear?.()
  }

  return (
    <View style={[styles.row, disableInput && styles.untouchable, containerStyles]}>
      <TextInput
        ref={field}
        value={text}
        placeholder={placeholder ?? t('searchInputPlaceholder')}
        aria-label={placeholder ?? t('searchInputPlaceholder')}
        autoFocus={autoFocus}
        editable={!disableInput}
        selectTextOnFocus={!disableInput}
        selectionColor={txtIcnDefault}
        returnKeyType="search"
        style={styles.input}
        onChangeText={change}
      />
      <View style={[styles.box, styles.start]}>
        <Search />
      </View>
      {showPreloader && isSearching ? (
        <Preloader showPreloader grayPreloader isConfined containerStyles={[styles.box, styles.end]} />
      ) : (
        !!text && (
          <CustomPressable aria-label={t('ClearAll')} buttonStyle={[styles.box, styles.end]} onPress={clear}>
            <CrossSmall />
          </CustomPressable>
        )
      )}
    </View>
  )
}

/**
 * Shared by the field's height, its side padding and both boxes, so typed text doesn't run under
 * the icons.
 */
const side = 46

const styles = StyleSheet.create({
  row: { justifyContent: 'center' },
  untouchable: { pointerEvents: 'none' },
  input: {
    height: side,
    paddingHorizontal: side,
    borderWidth: 1,
    borderColor: searchInputBorder,
    borderRadius: 11,
    backgroundColor: white,
    ...textStyles.medium16,
  },
  box: {
    position: 'absolute',
    top: 0,
    width: side,
    height: side,
    alignItems: 'center',
    justifyContent: 'center',
  },
  start: { left: 0, pointerEvents: 'none' },
  end: { right: 0 },
})
