/*
 * Blurs what lies behind, through the library's view or a CSS filter. `FadingBlur` adds and
 * removes its layer with fades of 300 ms and leaves the strength of the blur as it is.
 */
import { BlurView } from 'expo-blur'
import type { ComponentProps } from 'react'
import { StyleSheet, type ViewStyle } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import type { BlurContainer as PhoneBlurContainer, FadingBlur as PhoneFadingBlur } from './Blur'

export const BlurContainer: typeof PhoneBlurContainer = (props) => <BlurView {...props} />

const entering = FadeIn.duration(300)
const exiting = FadeOut.duration(300)

export function FadingBlur({ isShown = true, intensity, tint = 'dark' }: ComponentProps<typeof PhoneFadingBlur>) {
  const shade = tint === 'dark' ? 25 : 249
  const filter = `saturate(180%) blur(${0.2 * intensity}px)`
  // Veil and blur grow together: a dark one of intensity 50 gets a blur of 10 pixels and a veil of
  // 0.39 opacity.
  const blur = {
    backgroundColor: `rgba(${shade}, ${shade}, ${shade}, ${0.0078 * intensity})`,
    backdropFilter: filter,
    WebkitBackdropFilter: filter,
  } as ViewStyle // a phone's style knows no filter for what lies behind
  return <>{isShown && <Animated.View entering={entering} exiting={exiting} style={[styles.cover, blur]} />}</>
}

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, zIndex: 1 } })
