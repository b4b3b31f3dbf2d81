/*
 * Shows a measurement as one page of the viewer, with an animation that plays on its own while the
 * page is focused. Beside the visible content it mounts a MeasurementPicture, and useDrawnPage
 * supplies the refs for the animation and for that picture. A press on the content is passed on to
 * tap.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { MeasurementViewAnimation } from '@/assets/animations/measuring'
import { type DrawnPage, useDrawnPage } from '@/components/animation/useDrawnPage'
import { Text } from '@/components/Text'
import { DeviceMetrics, measurementTileBg } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { MeasurementBoxes } from './MeasurementBoxes'
import { MeasurementPicture } from './MeasurementPicture'

/**
 * The index is left out here because it comes with the route params, from where it is handed to
 * useDrawnPage.
 */
interface MeasurementViewProps extends Omit<DrawnPage, 'index'> {
  /** The post, and its place in the viewer. */
  route: { params: { weight?: number | null; height?: number | null; date: string; index: number } }
  subjectData?: { name?: string | null; birthday?: string | null }
  tap: () => void
}

/** A page of the viewer with somebody's weight and height. */
export function MeasurementView(props: MeasurementViewProps) {
  const { isFocused, indexOfCustomShare, onCustomShare, subjectData, tap } = props
  const { weight, height, date, index } = props.route.params
  const { t } = useTranslation()
  const { animation, picture, isAsked } = useDrawnPage({ index, isFocused, indexOfCustomShare, onCustomShare })

  // The picture is a second layout of the same data, so it is mounted only while the page is
  // focused or isAsked is set. At other times its ref is empty.
  return (
    <View style={styles.page}>
      <Pressable accessible={false} tabIndex={-1} style={styles.content} onPress={tap}>
        <Text variant="bold16" style={styles.title}>
          {t('childNameMeasurements', { babyName: subjectData?.name ?? '' })}
        </Text>
        <View style={styles.boxes}>
          <MeasurementBoxes weight={weight} height={height} />
        </View>
        <AnimationView
          ref={animation}
          source={MeasurementViewAnimation}
          autoPlay={isFocused}
          style={styles.animation}
        />
      </Pressable>
      {(isFocused || isAsked) && (
        <View aria-hidden style={styles.outOfSight}>
          <MeasurementPicture ref={picture} weight={weight} height={height} date={date} subject={subjectData} />
        </View>
      )}
    </View>
  )
}

/**
 * The width is also the left offset of outOfSight: the picture starts where the page ends, and the
 * page clips it. It is still laid out, which it would not be with display set to none.
 */
const { width, height } = DeviceMetrics.window

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: measurementTileBg, overflow: 'hidden' },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 28, paddingHorizontal: 25 },
  title: { textAlign: 'center' },
  boxes: { alignSelf: 'stretch', gap: 14 },
  animation: { width: width - 110, height: height / 3 },
  outOfSight: { position: 'absolute', top: 0, left: width, pointerEvents: 'none' },
})
