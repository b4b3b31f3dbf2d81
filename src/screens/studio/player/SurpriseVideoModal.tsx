/*
 * Fades in three texts over the film's moving thumbnail on a fixed timetable, and then the two
 * controls that start the film. The film comes from `useStudioVideos`. `watch` puts the player in
 * this screen's place, marks the film and clears it from the store. When the film vanishes without
 * `watch`, the screen closes itself, and `isWatched` tells these two cases apart.
 */
import { StackActions, useNavigation } from '@react-navigation/native'
import { LinearGradient } from 'expo-linear-gradient'
import { StatusBar } from 'expo-status-bar'
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { SolidButton } from '@/components/buttons/SolidButton'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { Text } from '@/components/Text'
import { black20, black50, DeviceMetrics, txtIcnDefault, white } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import { StateHelper } from '@/store'
import { useStudioVideos } from '@/workflows/studio/useStudioVideos'
import { PlayButton } from '../PlayButton'

/** Milliseconds, from the moment the screen is there. */
const delays = { text1: 500, text2: 2500, text3: 3000, button: 4500 }
/**
 * Built once, outside the component, since an entering animation counts its delay from the
 * mounting of its view. The round play sign and the button at the bottom share one entry, so both
 * begin to appear after 4500 ms.
 */
const entering = {
  text1: FadeIn.delay(delays.text1),
  text2: FadeIn.delay(delays.text2),
  text3: FadeIn.delay(delays.text3),
  button: FadeIn.delay(delays.button),
}

/** Announces a film that nobody has ordered, word by word, before its own moving pictures. */
export function SurpriseVideoModal() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { top, bottom } = useSafeAreaInsets()
  const { studioSurpriseVideo: video, markVideo } = useStudioVideos()
  // A ref and not state: a second tap and the check below must see the new value at once, without
  // waiting for a render.
  const isWatched = useRef(false)
  // The handler does nothing, so going back is not a way to skip the announcement from here. What
  // leaves this screen is `watch` or the loss of the film.
  useScreenBack(() => {})

  // Somebody has seen it elsewhere, or it is gone.
  useWhenever([video], () => {
    // `watch` empties the store as well, which makes `video` falsy here. Without `isWatched` that
    // could be taken for a lost film and call `goBack` after the player was opened. The focus
    // check keeps a covered screen from closing what lies over it.
    if (!video && !isWatched.current && navigation.isFocused()) navigation.goBack()
  })

  const watch = () => {
    // Two controls call this, and both can be tapped before the screen is gone. Only the first tap
    // counts, so the player is opened and the film marked once.
    if (!video || isWatched.current) return
    // Has to be set before the store is cleared below, because the check above reads it when the
    // film disappears.
    isWatched.current = true
    // Replaces this screen instead of lying over it, so leaving the player doesn't lead back to
    // the announcement. The film travels in the params and therefore doesn't depend on the store
    // entry that is cleared next.
    navigation.dispatch(StackActions.replace('VideoPlayerModal', { video }))
    markVideo(video.uid)
    StateHelper.setAll({ studioSurpriseVideo: null, showStudioSurpriseVideo: false })
  }

  // A film can lack this picture. The words then stand on the dark background of the screen, with
  // the gradient still over it.
  const picture = video?.animatedThumbnailUrl
  return (
    <View style={styles.screen}>
      <StatusBar style="light" />
      {!!picture && (
        <Image
          source={getCachedUrl(picture)}
          accessibilityLabel=""
          contentFit="cover"
          style={StyleSheet.absoluteFill}
        />
      )}
      <LinearGradient colors={shade} locations={shadeStops} style={StyleSheet.absoluteFill} />
      <Animated.View entering={entering.button} style={styles.play}>
        <PlayButton name={video?.title} size={70} onPress={watch} />
      </Animated.View>
      <Animated.View entering={entering.text1} style={[styles.heading, { top: top + 40 }]}>
        <Text role="heading" variant="semiBold16" style={styles.text}>
          {t('studioSurpriseVideoModalPart1')}
        </Text>
      </Animated.View>
      <View style={[styles.footer, { bottom: bottom + 40 }]}>
        <Animated.View entering={entering.text2}>
          <Text variant="bold20" style={[styles.text, styles.title]}>
            {t('studioSurpriseVideoModalPart2')}
          </Text>
        </Animated.View>
        <Animated.View entering={entering.text3} style={styles.description}>
          <Text variant="semiBold16" style={styles.text}>
            {t('studioSurpriseVideoModalPart3')}
          </Text>
        </Animated.View>
        <Animated.View entering={entering.button}>
          <SolidButton
            title={t('studioSurpriseVideoModalButton')}
            width={DeviceMetrics.window.width - 30}
            height={55}
            color={white}
            func={watch}
          />
        </Animated.View>
      </View>
    </View>
  )
}

/** Darker behind the words, which lie on whatever the film shows. */
const shade = [black50, black20, black20, black50] as const
/**
 * One stop for each colour of `shade`: it lightens down to 20% of the height, stays light until
 * 50%, darkens until 70% and keeps that tone to the bottom, where the longer texts are.
 */
const shadeStops = [0, 0.2, 0.5, 0.7] as const

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: txtIcnDefault },
  play: { position: 'absolute', top: '45%', alignSelf: 'center' },
  heading: { position: 'absolute', left: 0, right: 0 },
  text: { lineHeight: 21, textAlign: 'center', color: white, textShadow: '0 1px 8px #00000073' } as object,
  title: { marginBottom: 15, lineHeight: 26 },
  footer: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  description: { marginBottom: 30, paddingHorizontal: 30 },
})
