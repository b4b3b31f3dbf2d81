import { type ComponentRef, type PropsWithChildren, useRef } from 'react'
import { type ColorValue, KeyboardAvoidingView, Pressable, StyleSheet, View } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useDialogFocus } from '@/platform/input/useDialogFocus'
import { FadingBlur } from '@/platform/views/Blur'
import { useHardwareBack } from '../navigation/useHardwareBack'
import { TapGuard } from '../TapGuard'
import { black25 } from '../tokens'
import { Overlay } from './Overlay'

interface ModalProps extends PropsWithChildren {
  isShown: boolean
  /** Asked by the back button; without it the modal stays. */
  onClose?: () => void
  closesByTapOutside?: boolean
  backdropColor?: ColorValue
  /** Blurs what lies behind it, by 1 to 100. */
  blur?: number
  /** What a screen reader calls it. */
  label?: string
  /** A menu is left with a tap beside it, and the next one can follow at once. */
  isMenu?: boolean
}

/** Fades in over the whole app and centres its children. */
export function Modal({ isShown, isMenu = false, blur, ...layer }: ModalProps) {
  return (
    isShown && (
      <Overlay guardsAfter={!isMenu}>
        {!!blur && <FadingBlur intensity={blur} />}
        <Layer {...layer} />
      </Overlay>
    )
  )
}

const entering = FadeIn.duration(200)
const exiting = FadeOut.duration(200)

function Layer({
  onClose,
  closesByTapOutside = false,
  backdropColor = black25,
  label,
  children,
}: Omit<ModalProps, 'isShown' | 'isMenu' | 'blur'>) {
  const dialog = useRef<ComponentRef<typeof View>>(null)
  useDialogFocus(dialog)
  useHardwareBack(() => onClose?.())

  return (
    <Animated.View entering={entering} exiting={exiting} style={[styles.layer, { backgroundColor: backdropColor }]}>
      <View ref={dialog} role="dialog" aria-modal aria-label={label} tabIndex={-1} style={styles.dialog}>
        {closesByTapOutside && <Pressable style={StyleSheet.absoluteFill} tabIndex={-1} onPress={onClose} />}
        <KeyboardAvoidingView behavior="padding" pointerEvents="box-none" style={styles.content}>
          {children}
        </KeyboardAvoidingView>
        <TapGuard key={label} />
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1 },
  dialog: { flex: 1 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
