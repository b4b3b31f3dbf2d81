/*
 * Renders one slide of the welcome carousel: a framed picture, a title and a description. The
 * slide's name picks the picture, while its index picks the texts through the translation context.
 * Sizes derive from one scaled frame, and the visible height shrinks in low windows. Of the
 * pictures, the moments one reacts to being shown; it pauses and resumes its animation
 * accordingly.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useReducedMotion } from 'react-native-reanimated'
import { DaddyAvatar } from '@/components/art/slides/DaddyAvatar'
import { GrandmaAvatar } from '@/components/art/slides/GrandmaAvatar'
import { MediaEditingSlide } from '@/components/art/slides/MediaEditingSlide'
import { MomentsSlide } from '@/components/art/slides/MomentsSlide'
import { SecureSlide } from '@/components/art/slides/SecureSlide'
import { StorageSlide } from '@/components/art/slides/StorageSlide'
import { TimelineSlide } from '@/components/art/slides/TimelineSlide'
import { Icon } from '@/components/icons/Icon'
import { Text } from '@/components/Text'
import { DeviceMetrics, FONT_MONTSERRAT, txtIcnDefault, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { useAppState } from '@/platform/app/useAppState'
import type { AnimationHandle } from '@/platform/views/AnimationView'
import { scaled, scaledText } from './scaled'
import { WelcomeCarouselItemComment } from './WelcomeCarouselItemComment'

/**
 * The order sets the order of the pages and, by index, the title, the description and the logged
 * screen name. Moving an entry means moving those as well.
 */
export const slides = ['moments', 'timeline', 'mediaEditing', 'secure', 'storage'] as const

interface WelcomeCarouselItemProps {
  slide: (typeof slides)[number]
  index: number
  isShown: boolean
}

/** A picture like a phone's screen, and what it is about. */
export function WelcomeCarouselItem({ slide, index, isShown }: WelcomeCarouselItemProps) {
  const { t } = useTranslation()
  return (
    <View style={styles.slide}>
      <View style={styles.frame}>
        <View style={styles.picture}>{pictures[slide]({ isShown })}</View>
      </View>
      <Text role="heading" style={styles.title}>
        {t('placeholderCarouselTitle', { context: index })}
      </Text>
      <Text style={styles.description}>{t('placeholderCarouselDescription', { context: index })}</Text>
    </View>
  )
}

/**
 * The size at which the slides are drawn. The box around them may be lower: in a window 640 high
 * it shows at most 340, and the overflow is hidden.
 */
const frame = { width: scaled(182), height: scaled(383) }
/** In a low window the words come first, and the picture shows its upper part. */
const shownHeight = Math.min(frame.height, DeviceMetrics.window.height - 300)
/**
 * The wand is scaled by frame.width / 240; a frame 182 wide would give about 0.76. The origin at
 * the bottom keeps its lower edge where the offset puts it.
 */
const wandWidth = 240

/**
 * The item calls these as plain functions, so the hooks in Moments and Secure run as hooks of
 * WelcomeCarouselItem. A mounted item must therefore never change its slide, or the hook order
 * would break; the carousel ensures this by using the slide as the key.
 */
const pictures = {
  moments: Moments,
  timeline: () => <TimelineSlide {...frame} />,
  mediaEditing: () => (
    <>
      <MediaEditingSlide {...frame} />
      <Icon name="magic-wand-layer" containerStyle={styles.wand} />
    </>
  ),
  secure: Secure,
  storage: () => <StorageSlide {...frame} />,
}

/** Moves only while somebody can see it, and likes to. */
function Moments({ isShown }: { isShown: boolean }) {
  const animation = useRef<AnimationHandle>(null)
  const isActive = useAppState().state === 'active'
  const isCalm = useReducedMotion()

  // Plays only if the slide is on show, the app is active and reduced motion is off. Any one of
  // them failing pauses it, and the effect runs after mounting too, so a slide off screen is
  // paused from the start.
  useEffect(() => {
    if (isShown && isActive && !isCalm) animation.current?.resume()
    else animation.current?.pause()
  }, [isShown, isActive, isCalm])

  return <MomentsSlide ref={animation} width={frame.width} />
}

/**
 * Lays the comments over the picture. They hang from the bottom of the box that clips it, so they
 * remain visible when a low window cuts the picture short.
 */
function Secure() {
  const { t } = useTranslation()
  return (
    <>
      <SecureSlide {...frame} />
      <View style={styles.comments}>
        <Text style={styles.post}>{t('placeholderCommentTitle', { context: 1 })}</Text>
        <Text style={styles.author}>{t('placeholderCommentTitle', { context: 2 })}</Text>
        <WelcomeCarouselItemComment Avatar={GrandmaAvatar} text={t('placeholderComment', { context: 1 })} />
        <WelcomeCarouselItemComment Avatar={DaddyAvatar} text={t('placeholderComment', { context: 2 })} reversed />
      </View>
    </>
  )
}

/**
 * The frame's shadow appends 2e to txtIcnDefault as its alpha, 46 of 255 or about 18%, so that
 * token has to be a six-digit hex colour.
 */
const styles = StyleSheet.create({
  slide: { width: DeviceMetrics.window.width, alignItems: 'center', paddingHorizontal: scaled(20) },
  frame: {
    borderRadius: scaled(24),
    backgroundColor: white,
    padding: scaled(4),
    boxShadow: `0 ${scaled(12)}px ${scaled(32)}px ${txtIcnDefault}2e`,
  },
  picture: { ...frame, height: shownHeight, borderRadius: scaled(20), overflow: 'hidden' },
  wand: {
    position: 'absolute',
    bottom: scaled(12),
    alignSelf: 'center',
    transform: [{ scale: frame.width / wandWidth }],
    transformOrigin: 'bottom',
  },
  comments: { position: 'absolute', bottom: scaled(16), left: scaled(14), right: scaled(14) },
  post: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, fontSize: scaled(11), color: white },
  author: { fontFamily: FONT_MONTSERRAT.MEDIUM, fontSize: scaled(9), color: white, marginBottom: scaled(10) },
  title: {
    marginTop: scaled(24),
    fontFamily: FONT_MONTSERRAT.BOLD,
    fontSize: scaledText(20),
    textAlign: 'center',
    color: txtIcnDefault,
  },
  description: {
    marginTop: scaled(8),
    fontFamily: FONT_MONTSERRAT.SEMI_BOLD,
    fontSize: scaledText(17),
    lineHeight: scaledText(17) + 6,
    textAlign: 'center',
  },
})
