/*
 * Draws a pressable card in layers that follow the order of the markup: the gradient, the
 * background node over it, the badge if there is one, and the texts on top. It keeps no state; a
 * press anywhere, also on the white pill, which is a plain view, goes to `handleBannerPress`
 * through the pressable around it all.
 */
import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { white } from '@/components/tokens'
import { Image } from '@/platform/views/Image'

interface BannerItemProps {
  title: string
  subTitle: string
  buttonTitle: string
  /**
   * The first colour stands unmixed down to 30 % of the height, then blends into the second,
   * reached at the lower edge. On a card 132 high the blend starts about 40 down.
   */
  gradientColor: readonly [string, string]
  imageBackground: ReactNode
  /** The address of a badge. */
  rightIcon?: string
  handleBannerPress: () => void
}

/** A card that leads to something else. All of it can be pressed. */
export const BannerItem = (props: BannerItemProps) => (
  <CustomPressable
    aria-label={`${props.title} ${props.buttonTitle}`}
    pressedOpacity={0.7}
    buttonStyle={styles.card}
    onPress={props.handleBannerPress}
  >
    <LinearGradient colors={props.gradientColor} locations={[0.3, 1]} style={StyleSheet.absoluteFill} />
    <View style={StyleSheet.absoluteFill}>{props.imageBackground}</View>
    {!!props.rightIcon && (
      <Image source={props.rightIcon} contentFit="contain" accessibilityLabel="" style={styles.badge} />
    )}
    <View style={styles.texts}>
      <Text variant="bold14" numberOfLines={3}>
        {props.title}
      </Text>
      <Text variant="semiBold13" numberOfLines={2}>
        {props.subTitle}
      </Text>
      <View style={styles.button}>
        <Text variant="semiBold14">{props.buttonTitle}</Text>
      </View>
    </View>
  </CustomPressable>
)

/**
 * `overflow` cuts the layers that fill the card to its rounded corners; without it they would
 * stick out square.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    minHeight: 132,
    marginHorizontal: 5,
    alignItems: 'flex-start',
    borderRadius: 15,
    overflow: 'hidden',
  },
  texts: { width: '70%', paddingLeft: 15, paddingVertical: 10, gap: 5 },
  button: {
    minWidth: '46%',
    height: 34,
    marginTop: 3,
    paddingHorizontal: 15,
    alignSelf: 'flex-start',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
    backgroundColor: white,
  },
  badge: { position: 'absolute', right: 20, top: 31, width: 70, height: 70 },
})
