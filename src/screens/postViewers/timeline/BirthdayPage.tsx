/*
 * Draws a birthday post as a page that fills the viewer, with an animation behind the title and
 * the date. The route's params and the subject's type choose the animation, the title and the
 * layout, while useDrawnPage supplies the refs for the animation and for the view to be shared as
 * a picture. A press on the page goes to `tap`.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { type DrawnPage, useDrawnPage } from '@/components/animation/useDrawnPage'
import { Text } from '@/components/Text'
import { birthdayAnimation, birthdayTitle } from '@/components/tiles/birthdayPost'
import { bgDefault, DeviceMetrics, FONT_MONTSERRAT } from '@/components/tokens'
import { birthDate } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import type { AccountSubject } from '@/store'

/**
 * `index` is left out because it comes within the route's params. It is put back where
 * useDrawnPage is called.
 */
interface BirthdayPageProps extends Omit<DrawnPage, 'index'> {
  route: { params: { date: string; createdAt: string; index: number } }
  subjectData?: Pick<AccountSubject, 'name' | 'type'>
  tap: () => void
}

/** The birth as a page of the viewer, or the day on which it is expected. */
export const BirthdayPage = memo(function BirthdayPage(props: BirthdayPageProps) {
  const { isFocused, indexOfCustomShare, onCustomShare, subjectData, tap } = props
  const { date, createdAt, index } = props.route.params
  // The result is not needed, as birthdayTitle and birthDate are called without a translator.
  useTranslation()
  // Without subjectData the type is undefined, so the name is empty and the layout is that of a
  // pet.
  const birthday = { typeOfSubject: subjectData?.type, date, createdAt }
  // `picture` is attached to the inner View, whose `collapsable={false}` keeps Android from
  // flattening it away and leaving the ref no native view.
  const { animation, picture } = useDrawnPage({ index, isFocused, indexOfCustomShare, onCustomShare })

  return (
    <Pressable tabIndex={-1} accessible={false} style={styles.whole} onPress={tap}>
      <View ref={picture} collapsable={false} style={styles.page}>
        <AnimationView
          ref={animation}
          source={birthdayAnimation(birthday)}
          autoPlay={isFocused}
          style={subjectData?.type === 'child' ? styles.child : styles.pet}
        />
        <View style={styles.texts}>
          <Text variant="bold24">{birthdayTitle({ babyName: subjectData?.name ?? '', ...birthday })}</Text>
          <Text style={styles.date}>{birthDate(date)}</Text>
        </View>
      </View>
    </Pressable>
  )
})

/**
 * Read once, when the module loads. At a width of 400 the pet's animation starts at -80 and is 480
 * wide, so it ends exactly at the far edge.
 */
const { width } = DeviceMetrics.window

const styles = StyleSheet.create({
  whole: { flex: 1, cursor: 'auto' },
  page: { flex: 1, overflow: 'hidden', backgroundColor: bgDefault },
  texts: { position: 'absolute', top: '10%', start: 24, end: 24, gap: 5 },
  date: { fontFamily: FONT_MONTSERRAT.MEDIUM, fontSize: 24 },
  child: { position: 'absolute', end: -20, top: '27%', width: '120%', height: '100%' },
  pet: { position: 'absolute', start: -0.2 * width, top: '25%', width: 1.2 * width, height: 1.2 * width },
})
