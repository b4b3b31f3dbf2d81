/*
 * Draws the bordered box around an entry, with an optional title inside and an optional error
 * above it. An error also colours the border. The least height comes from useCardsSizes, so that
 * boxes side by side match unless isLow is set.
 */
import type { PropsWithChildren } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Text } from '@/components/Text'
import { alertDefault, btnDisabled, white } from '@/components/tokens'
import { useCardsSizes } from '../../useCardsSizes'

interface FieldBoxProps extends PropsWithChildren {
  title?: string
  /** What is wrong with what was entered. */
  error?: string
  /** As high as its content, not as the others. */
  isLow?: boolean
  /**
   * Applied last, so it wins over the box and even over the border of an error.
   */
  style?: StyleProp<ViewStyle>
}

/** What holds the entry of a field, all of them as high. */
export function FieldBox({ title, error, isLow = false, style, children }: FieldBoxProps) {
  const { CUSTOMIZE_PLACEHOLDER_HEIGHT: height } = useCardsSizes()
  // minHeight and not height, so that long content makes the box grow instead of being cut off.
  // The !! turns an empty string into false, which keeps it from ending up as bare text in a View.
  return (
    <View>
      {!!error && (
        <Text variant="semiBold12" role="alert" style={styles.error}>
          {error}
        </Text>
      )}
      <View style={[styles.box, !isLow && { minHeight: height }, !!error && styles.wrong, style]}>
        {!!title && (
          <Text variant="semiBold13" style={styles.title}>
            {title}
          </Text>
        )}
        {children}
      </View>
    </View>
  )
}

/**
 * overflow hidden cuts pictures and overlays to the rounded corners.
 */
const styles = StyleSheet.create({
  error: { marginBottom: 6, color: alertDefault },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: btnDisabled,
    borderRadius: 12,
    backgroundColor: white,
  },
  wrong: { borderColor: alertDefault },
  title: { paddingHorizontal: 10, paddingTop: 10, lineHeight: 17, textAlign: 'center' },
})
