import type { ReactNode } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Text } from '../Text'
import { ELEMENTS_DIMENSIONS, white } from '../tokens'
import { BackArrowNavigationButton } from './BackArrowNavigationButton'

interface HeaderProps {
  onPress?: () => void
  renderCross?: boolean
  disabledCross?: boolean
  buttonColor?: ColorValue
  iconFill?: ColorValue
  buttonStyle?: StyleProp<ViewStyle>
  titleText?: ReactNode
  subtitleText?: string
  titleAlign?: ViewStyle['alignItems']
  titleStyle?: StyleProp<TextStyle>
  subtitleStyle?: StyleProp<TextStyle>
  rightItem?: ReactNode
  outerStyle?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
}

/** The bar at the top of a screen: the way back, the title, and what belongs at its right end. */
export function Header({
  onPress,
  renderCross,
  disabledCross,
  buttonColor,
  iconFill,
  buttonStyle,
  titleText,
  subtitleText,
  titleAlign = 'center',
  titleStyle,
  subtitleStyle,
  rightItem,
  outerStyle,
  contentStyle,
}: HeaderProps) {
  const { top } = useSafeAreaInsets()

  return (
    <View style={[headerStyles.bar, { paddingTop: top }, outerStyle]}>
      <View style={[headerStyles.content, contentStyle]}>
        <BackArrowNavigationButton
          onPress={onPress}
          renderCross={renderCross}
          disabled={disabledCross}
          backgroundColor={buttonColor}
          iconColor={iconFill}
          styles={[headerStyles.back, buttonStyle]}
        />
        <View style={[styles.titles, { alignItems: titleAlign }, !rightItem && styles.balanced]}>
          {typeof titleText === 'string'
            ? !!titleText && (
                <Text
                  role="heading"
                  variant="bold16"
                  numberOfLines={2}
                  style={[
                    titleAlign === 'center' && styles.centred,
                    !!subtitleText && styles.titleAboveAnother,
                    titleStyle,
                  ]}
                >
                  {titleText}
                </Text>
              )
            : titleText}
          {!!subtitleText && (
            <Text variant="semiBold13" style={[styles.subtitle, subtitleStyle]}>
              {subtitleText}
            </Text>
          )}
        </View>
        {rightItem && <View style={styles.right}>{rightItem}</View>}
      </View>
    </View>
  )
}

/** What every header has in common. */
export const headerStyles = StyleSheet.create({
  bar: { backgroundColor: white },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ELEMENTS_DIMENSIONS.headerHeight,
    paddingRight: 15,
    paddingBottom: 6, // level with the back button
  },
  back: { marginTop: -8 },
})

const styles = StyleSheet.create({
  titles: { flex: 1 },
  /** As much room as the back button takes, so that the title is at the middle of the bar. */
  balanced: { paddingRight: ELEMENTS_DIMENSIONS.backNavigationButton * 1.5 },
  centred: { textAlign: 'center' },
  titleAboveAnother: { fontSize: 14 },
  subtitle: { maxWidth: 200, textAlign: 'center' },
  right: { marginLeft: 20 },
})
