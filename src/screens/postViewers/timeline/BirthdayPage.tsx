import { type ComponentRef, memo, useEffect, useEffectEvent, useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { Text } from '@/components/Text'
import { birthdayAnimation, birthdayTitle } from '@/components/tiles/birthdayPost'
import { bgDefault, DeviceMetrics, FONT_MONTSERRAT } from '@/components/tokens'
import { birthDate } from '@/formats/dates'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { pictureOfView } from '@/platform/views/pictureOfView'
import type { AccountSubject } from '@/store'

interface BirthdayPageProps {
  route: { params: { date: string; index: number } }
  isFocused: boolean
  /** The page that is to be shared as a picture, -1 for none. */
  indexOfCustomShare: number
  /** Gets the address of the picture, or nothing when none could be made. */
  onCustomShare: (picture?: string) => void
  subjectData?: Pick<AccountSubject, 'name' | 'type'>
  tap: () => void
}

/** The birth as a page of the viewer, or the day on which it is expected. */
export const BirthdayPage = memo(function BirthdayPage(props: BirthdayPageProps) {
  const { isFocused, indexOfCustomShare, onCustomShare, subjectData, tap } = props
  const { date, index } = props.route.params
  const page = useRef<ComponentRef<typeof View>>(null)
  const animation = useRef<AnimationHandle>(null)
  const typeOfSubject = subjectData?.type
  const isAsked = indexOfCustomShare === index

  useEffect(() => {
    if (isFocused) animation.current?.resume()
    else animation.current?.pause()
  }, [isFocused])

  const share = useEffectEvent(async () => {
    try {
      if (page.current) onCustomShare(await pictureOfView(page.current))
    } catch (error) {
      console.warn('The page cannot be made a picture', error)
      somethingWentWrongPopUp()
      onCustomShare()
    }
  })
  useEffect(() => {
    if (isAsked) share()
  }, [isAsked])

  return (
    <Pressable tabIndex={-1} accessible={false} style={styles.whole} onPress={tap}>
      <View ref={page} collapsable={false} style={styles.page}>
        <AnimationView
          ref={animation}
          source={birthdayAnimation({ typeOfSubject, date })}
          autoPlay={isFocused}
          style={typeOfSubject === 'child' ? styles.child : styles.pet}
        />
        <View style={styles.texts}>
          <Text variant="bold24">{birthdayTitle({ babyName: subjectData?.name ?? '', typeOfSubject, date })}</Text>
          <Text style={styles.date}>{birthDate(date)}</Text>
        </View>
      </View>
    </Pressable>
  )
})

const { width } = DeviceMetrics.window

const styles = StyleSheet.create({
  whole: { flex: 1, cursor: 'auto' },
  page: { flex: 1, overflow: 'hidden', backgroundColor: bgDefault },
  texts: { position: 'absolute', top: '10%', start: 24, end: 24, gap: 5 },
  date: { fontFamily: FONT_MONTSERRAT.MEDIUM, fontSize: 24 },
  child: { position: 'absolute', end: -20, top: '27%', width: '120%', height: '100%' },
  pet: { position: 'absolute', start: -0.2 * width, top: '25%', width: 1.2 * width, height: 1.2 * width },
})
