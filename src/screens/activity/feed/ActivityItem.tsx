/*
 * Draws one row of the activity list: a dot for unseen entries, the avatar, the sentence and the
 * picture. It works out nothing about the entry itself beyond whether it is new; the wording comes
 * from activityText and the picture from ActivityPicture. The names arrive ready from the list, so
 * the row needs no lookup of people.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import type { KnownPerson } from '@/components/people/usePeople'
import { albm3, alertDefault, bgDefault, foldersDefault, transparent } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { useTranslation } from '@/localization/translate'
import type { TimelineActivity } from '@/store'
import { ActivityPicture } from './ActivityPicture'
import { activityText } from './activityText'
import { Sentence } from './Sentence'

interface ActivityItemProps {
  item: TimelineActivity
  /** Who did it. */
  publisher: KnownPerson
  /** What the sentence calls them. */
  publisherName: string
  /**
   * Whose Timeline it is, as the sentence names them.
   */
  subjectName: string
  onPress: (item: TimelineActivity) => void
}

/** Says who did what, and shows it. */
export const ActivityItem = memo(function ActivityItem(props: ActivityItemProps) {
  // The props are compared shallowly by memo, so an entry that becomes seen has to arrive as a new
  // object for the row to change.
  const { item, publisher, publisherName, subjectName, onPress } = props
  const { t } = useTranslation()
  const isNew = !item.isSeen
  return (
    <CustomPressable
      pressedOpacity={0.6}
      buttonStyle={[styles.line, isNew && styles.newLine]}
      onPress={() => onPress(item)}
    >
      <View
        role={isNew ? 'img' : undefined}
        aria-label={isNew ? t('new') : undefined}
        style={[styles.dot, isNew && styles.newDot]}
      />
      <Avatar user={publisher} size={40} oneBackgroundColor={albm3} customStyles={styles.avatar} />
      <Sentence variant="medium14" style={styles.sentence}>
        {activityText(item, publisherName, subjectName)}
      </Sentence>
      <ActivityPicture activity={item} />
    </CustomPressable>
  )
})

/**
 * The dot is transparent rather than absent on seen entries, which keeps its 8 points of width and
 * lets the avatars of all rows line up.
 */
const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'flex-start',
    paddingVertical: 15,
    backgroundColor: bgDefault,
  },
  newLine: { backgroundColor: foldersDefault },
  dot: { width: 8, height: 8, marginTop: 20, marginStart: 9, borderRadius: 4, backgroundColor: transparent },
  newDot: { backgroundColor: alertDefault },
  avatar: { marginTop: 5, marginLeft: 9, marginRight: 10 },
  // In a browser, a long link would otherwise push the picture off the screen.
  sentence: { flex: 1, minWidth: 0, alignSelf: 'center', marginEnd: 10, lineHeight: 19 },
})
