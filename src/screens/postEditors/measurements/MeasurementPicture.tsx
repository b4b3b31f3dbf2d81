/*
 * Lays out the picture of a measurement for sharing: title, date, age, the two tiles, the
 * animation and the host of the site. Its size is fixed, and whoever renders it gets hold of its
 * outermost view through the ref.
 */
import type { ComponentRef, Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { MeasurementViewAnimation } from '@/assets/animations/measuring'
import { Text } from '@/components/Text'
import { measurementTileBg } from '@/components/tokens'
import { dayOfEntry, getDateText } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { settings } from '@/platform/settings'
import { AnimationView } from '@/platform/views/AnimationView'
import { MeasurementBoxes } from './MeasurementBoxes'

interface MeasurementPictureProps {
  /**
   * Needs a native view to point to. Without collapsable={false} on that view, React Native may
   * flatten it away on Android.
   */
  ref: Ref<ComponentRef<typeof View>>
  weight?: number | null
  height?: number | null
  date: string
  /**
   * Without a name the title is filled in with an empty one; without a birthday the line with the
   * age is left out.
   */
  subject?: { name?: string | null; birthday?: string | null }
}

/** What is shared of a measurement: in the proportions of a framed photo, whatever the phone is like. */
export function MeasurementPicture({ ref, weight, height, date, subject }: MeasurementPictureProps) {
  const { t } = useTranslation()
  // The animation gets a fixed progress instead of playing, so the picture does not depend on the
  // moment at which it is taken.
  return (
    <View ref={ref} collapsable={false} style={styles.picture}>
      <View>
        <Text variant="bold20" style={styles.line}>
          {t('childNameMeasurements', { babyName: subject?.name ?? '' })}
        </Text>
        <Text variant="bold14" style={[styles.line, styles.date]}>
          {dayOfEntry(date, 'D MMMM YYYY')}
        </Text>
        {!!subject?.birthday && (
          <Text variant="medium14" style={[styles.line, styles.age]}>
            {getDateText(date, subject.birthday).trim()}
          </Text>
        )}
      </View>
      <View style={styles.boxes}>
        <MeasurementBoxes weight={weight} height={height} />
      </View>
      <AnimationView source={MeasurementViewAnimation} progress={1} style={styles.animation} />
      <Text variant="regular14" style={styles.line}>
        {new URL(settings.siteUrl).host}
      </Text>
    </View>
  )
}

/**
 * 400 by 600 is 2 to 3. The padding leaves the tiles a width of 336.
 */
const styles = StyleSheet.create({
  picture: {
    width: 400,
    height: 600,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 36,
    paddingBottom: 24,
    paddingHorizontal: 32,
    backgroundColor: measurementTileBg,
  },
  line: { textAlign: 'center' },
  date: { marginTop: 10 },
  age: { marginTop: 4 },
  boxes: { alignSelf: 'stretch', gap: 12 },
  animation: { width: 250, height: 250 },
})
