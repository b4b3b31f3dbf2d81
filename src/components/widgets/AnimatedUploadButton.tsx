import { memo, useEffect, useRef } from 'react'
import { type ColorValue, StyleSheet, View } from 'react-native'
import { UploadBlackAnimation, UploadWhiteAnimation } from '@/assets/animations/waiting/upload'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { CustomPressable } from '../buttons/CustomPressable'
import { AlertMark } from '../icons/marks/AlertMark'
import { HIT_SLOP } from '../tokens'

interface AnimatedUploadButtonProps {
  /** Without it this is no button, but a sign. */
  onPress?: () => void
  /** An upload was given up. */
  renderError: boolean
  /** Dark on a light ground. */
  isBlack?: boolean
  backgroundColor?: ColorValue
  /** What a screen reader calls the button. */
  label?: string
}

/** Moves while files are on their way, and stands still with a badge when one was given up. */
export const AnimatedUploadButton = memo(function AnimatedUploadButton({
  onPress,
  renderError,
  isBlack = false,
  backgroundColor,
  label,
}: AnimatedUploadButtonProps) {
  const animation = useRef<AnimationHandle>(null)

  useEffect(() => {
    animation.current?.play()
    if (renderError) animation.current?.pause()
  }, [renderError])

  const content = (
    <>
      <AnimationView
        ref={animation}
        source={isBlack ? UploadBlackAnimation : UploadWhiteAnimation}
        autoPlay={!renderError}
        style={styles.animation}
      />
      {renderError && (
        <View style={styles.alert}>
          <AlertMark />
        </View>
      )}
    </>
  )
  const circle = [styles.circle, { backgroundColor }]
  if (!onPress) return <View style={circle}>{content}</View>
  return (
    <CustomPressable aria-label={label} hitSlop={HIT_SLOP.small} buttonStyle={circle} onPress={onPress}>
      {content}
    </CustomPressable>
  )
})

const styles = StyleSheet.create({
  circle: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  animation: { width: 60, height: 60 },
  alert: { position: 'absolute', top: 3, right: 1 },
})
