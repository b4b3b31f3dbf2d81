/*
 * Draws a weight and a height as two boxes under a drawing and a title that names their owner. The
 * stored kilograms and centimetres go through inMetricUnits or inImperialUnits, depending on the
 * unit system in the store. Both return the same Amounts shape, so one piece of drawing code
 * serves both systems. TileFrame takes the presses and draws the marks.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import type { FeedContext } from '@/bridge/routeRecords'
import { cmToWholeInFt, kgToWholeLbs, withOneDecimal } from '@/formats/units'
import { type TextKey, useTranslation } from '@/localization/translate'
import { StillDrawing } from '@/platform/views/StillDrawing'
import { UnitSystem, useCustomSelector } from '@/store'
import { MeasurementArt } from '../art/posts/MeasurementArt'
import { Text, TextSpan } from '../Text'
import { FONT_MONTSERRAT, measurementTileBg, measurementTileBox } from '../tokens'
import type { GridItemStyle } from './gridPattern'
import type { PostMarksProps } from './PostMarks'
import { TileFrame } from './TileFrame'

interface TimeLineMeasurementItemProps extends Partial<PostMarksProps> {
  id: string
  gridItemStyle: GridItemStyle
  /** Kilograms. */
  weight: number | null
  /** Centimetres. */
  height: number | null
  /** Whose measurements they are. */
  extraData: Pick<FeedContext, 'baby_name' | 'groupData'>
  timelineId: string
  isDeleteMode?: boolean
  /** Without it the tile is a picture only. */
  onLongPress?: () => void
}

/**
 * One number with the translation key of its unit, such as 7 with 'lb'. A box shows one or more of
 * these side by side.
 */
type Part = readonly [amount: number | string, unit: TextKey]

/** Weight and height in the grid, in the units that the user has chosen. */
export const TimeLineMeasurementItem = memo(function TimeLineMeasurementItem(props: TimeLineMeasurementItemProps) {
  const { id, gridItemStyle, weight, height, extraData, timelineId, isDeleteMode, onLongPress } = props
  const { container, text, textTopMargin } = gridItemStyle
  const { t } = useTranslation()
  const isMetric = useCustomSelector((state) => state.unitSystem === UnitSystem.METRIC)
  // Looks for the subject whose id is `timelineId`. Where there is no group, no match or no name
  // in it, the title uses the name in `extraData`.
  const owner = extraData.groupData?.find((subject) => subject.id === timelineId)?.metaData
  const title = t('childNameMeasurements', { babyName: owner?.baby_name ?? extraData.baby_name })
  // A measurement that is null counts as 0, so both boxes are always drawn.
  const amounts = isMetric ? inMetricUnits(weight ?? 0, height ?? 0) : inImperialUnits(weight ?? 0, height ?? 0)
  // Spacing and corners grow with the font: at size 16 the margin and padding are 4 and the radius
  // is 8.
  const box = {
    width: 0.9 * container.width,
    marginBottom: text.fontSize / 4,
    padding: text.fontSize / 4,
    borderRadius: text.fontSize / 2,
  }

  // The first unit of a box serves as its key, which works because the two boxes never begin with
  // the same unit. A plain space parts the amounts and a no-break space ties each to its unit, so
  // 7 'lb' and 11 'oz' read as one line. The lighter unit style applies to imperial units only.
  return (
    <TileFrame
      likesSumm={props.likesSumm}
      commentsSum={props.commentsSum}
      id={onLongPress && id}
      gridItemStyle={gridItemStyle}
      backgroundColor={measurementTileBg}
      label={title}
      isDeleteMode={isDeleteMode}
      onLongPress={onLongPress}
    >
      <View style={styles.column}>
        <StillDrawing name="measurement" style={styles.picture}>
          <MeasurementArt />
        </StillDrawing>
        <Text
          numberOfLines={1}
          style={[styles.title, { fontSize: 0.7 * text.fontSize, marginBottom: textTopMargin / 2 }]}
        >
          {title}
        </Text>
        {amounts.map((parts) => (
          <View key={parts[0][1]} style={[styles.box, box]}>
            <Text numberOfLines={1} style={[styles.amount, text]}>
              {parts.map(([amount, unit], at) => (
                <TextSpan key={unit}>
                  {at > 0 && ' '}
                  {amount}
                  <TextSpan style={!isMetric && styles.unit}>{`\u00a0${t(unit)}`}</TextSpan>
                </TextSpan>
              ))}
            </Text>
          </View>
        ))}
      </View>
    </TileFrame>
  )
})

/**
 * The order is fixed, weight before height. Each list has at least one part by its type, which is
 * what lets the drawing code read `parts[0]` without a check.
 */
type Amounts = readonly [weight: readonly [Part, ...Part[]], height: readonly [Part, ...Part[]]]

/**
 * One part to a box, with the amount formatted by withOneDecimal.
 */
const inMetricUnits = (weight: number, height: number): Amounts => [
  [[withOneDecimal(weight), 'kg']],
  [[withOneDecimal(height), 'cm']],
]

/**
 * Two parts to a box, the larger unit first, since they are drawn in the order given.
 */
function inImperialUnits(weight: number, height: number): Amounts {
  const { pounds, ounces } = kgToWholeLbs(weight)
  const { feet, inches } = cmToWholeInFt(height)
  return [
    [
      [pounds, 'lb'],
      [ounces, 'oz'],
    ],
    [
      [feet, 'ft'],
      [inches, 'in'],
    ],
  ]
}

/**
 * When the height is short the drawing shrinks, while the title, with `flexShrink: 0`, keeps its
 * size.
 */
const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: '100%', height: '45%', flexShrink: 1 },
  title: { flexShrink: 0, width: '80%', textAlign: 'center', fontFamily: FONT_MONTSERRAT.SEMI_BOLD },
  box: { backgroundColor: measurementTileBox },
  amount: { paddingStart: 4, fontFamily: FONT_MONTSERRAT.BOLD },
  unit: { fontFamily: FONT_MONTSERRAT.MEDIUM },
})
