/*
 * Draws a pill with the chosen range as its text, and lays a clear button over its end once either
 * date is set. It keeps no state: the range, the handlers and whether the calendar is open come
 * from the parent.
 */
import dayjs from 'dayjs'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ArrowChevron } from '@/components/icons/ArrowChevron'
import { CrossSmall } from '@/components/icons/CrossSmall'
import { Text } from '@/components/Text'
import { bgDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import type { DayRange } from './filterChoice'

interface DatePillProps {
  range: DayRange
  isOpen: boolean
  onPress: () => void
  onClear: () => void
}

const written = (day: Date) => dayjs(day).format('YYYY.MM.DD')

/** Opens the calendar, and says what was chosen there. */
export function DatePill({ range: { start, end }, isOpen, onPress, onClear }: DatePillProps) {
  const { t } = useTranslation()
  // A start alone is followed by a dash, as 'YYYY.MM.DD -', and an end adds a space and its own
  // date after that. Without a start the text is the translated AllTime.
  const text = start ? `${written(start)} -${end ? ` ${written(end)}` : ''}` : t('AllTime')

  return (
    <View>
      <CustomPressable aria-expanded={isOpen} buttonStyle={styles.pill} onPress={onPress}>
        <Text variant="medium14">{text}</Text>
        {!start && !end && <ArrowChevron width={20} height={20} />}
      </CustomPressable>
      {(start || end) && (
        <CustomPressable aria-label={t('ClearAll')} buttonStyle={styles.clear} onPress={onClear}>
          <CrossSmall />
        </CustomPressable>
      )}
    </View>
  )
}

const height = 46

/**
 * The clear button is a square of 46 laid over the end of the pill, where the chevron stands while
 * no date is set.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    height,
    paddingHorizontal: 16,
    borderRadius: height / 2,
    backgroundColor: bgDefault,
  },
  clear: { position: 'absolute', end: 0, width: height, height },
})
