import type { PropsWithChildren, ReactNode } from 'react'
import {
  type ColorValue,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { CrossButton } from '../buttons/CrossButton'
import { RichText } from '../RichText'
import { TapGuard } from '../TapGuard'
import { Text } from '../Text'
import { DeviceMetrics, textStyles, white } from '../tokens'
import { Modal } from './Modal'

export interface DialogProps extends PropsWithChildren {
  stateModal: boolean
  /** Called with false by whatever asks to close. */
  closeModal: (isShown: false) => void
  bgColor?: ColorValue
  title?: string
  titleStyles?: StyleProp<TextStyle>
  /** Can hold spans in <bold>. */
  description?: string
  descriptionStyles?: StyleProp<TextStyle>
  icon?: ReactNode
  iconStyles?: StyleProp<ViewStyle>
  hideCross?: boolean
  closeByTapOnOverlay?: boolean
  /** What it asked for is being done: nothing closes it until then. */
  isResting?: boolean
  backdropColor?: ColorValue
  /** Its share of the window's width. */
  share?: number
}

/** What all dialogs of the app look like: a cross, a picture, a heading, a text and what follows it. */
export function Dialog({
  stateModal,
  closeModal,
  bgColor = white,
  title,
  titleStyles,
  description,
  descriptionStyles,
  icon,
  iconStyles,
  hideCross = false,
  closeByTapOnOverlay,
  isResting = false,
  backdropColor,
  share = 0.95,
  children,
}: DialogProps) {
  const close = () => !isResting && closeModal(false)

  return (
    <Modal
      isShown={stateModal}
      onClose={close}
      closesByTapOutside={closeByTapOnOverlay}
      backdropColor={backdropColor}
      label={title}
    >
      <View style={[styles.card, { width: DeviceMetrics.window.width * share, backgroundColor: bgColor }]}>
        <ScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
          {icon && <View style={[styles.icon, iconStyles]}>{icon}</View>}
          {!!title && (
            <Text role="heading" variant="bold16" style={[styles.title, titleStyles]}>
              {title}
            </Text>
          )}
          {!!description && <RichText style={[styles.description, descriptionStyles]}>{description}</RichText>}
          {children}
        </ScrollView>
        {/* More text moves the buttons. */}
        <TapGuard key={description} />
        {!hideCross && (
          <CrossButton disabled={isResting} buttonStyle={[styles.cross, isResting && styles.resting]} onPress={close} />
        )}
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  card: { maxHeight: '100%', borderRadius: 20 },
  content: { paddingHorizontal: 20, paddingTop: 32, paddingBottom: 24 },
  cross: { position: 'absolute', top: 15, right: 15 },
  resting: { opacity: 0.3 },
  icon: { alignItems: 'center', marginBottom: 18 },
  title: { lineHeight: 22, textAlign: 'center', paddingHorizontal: 20 },
  description: {
    marginTop: 10,
    ...textStyles.medium15,
    lineHeight: 21,
    textAlign: 'center',
  },
})
