/*
 * Lists the Timelines the user can open, own subjects first, then groups, then followed ones, and
 * carries out the taps. Lists and current ids come through store selectors, so the rows follow the
 * store while the sheet is open. A choice goes into the store through showSubject or showGroup,
 * then the switch event is emitted, and then all sheets close. Without showGroups the same list is
 * plainer: no groups, no current row and no unseen counts.
 */
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AnalyticsButtons } from '@/analytics/names'
import { eventEmitter } from '@/bridge/eventEmitter'
import { rootNavigate } from '@/bridge/navigation'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { dismissAllSheets } from '@/components/sheets/openSheets'
import { Text } from '@/components/Text'
import { accentDefault, HIT_SLOP, textStyles, txtQuiet } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { type AccountSubject, store, type TimelineGroup, useCustomSelector, WorkflowRunner } from '@/store'
import { SwitcherRow } from './SwitcherRow'
import { pictureOf, showGroup, showSubject } from './switchTimeline'

interface SwitchTimelineModalProps {
  /** The whole switcher: with groups, what is on screen now, and what is new elsewhere. */
  showGroups?: boolean
  /**
   * Reaches only the row that is both own and current. Without showGroups no row is current, so it
   * is not offered then.
   */
  onChangeAvatar?: () => void
  /** Called after each choice, also of what is on screen already. */
  actionOnSelect?: () => void
}

/** Every Timeline that the user can open. The content of a sheet, which it closes. */
export function SwitchTimelineModal({ showGroups = false, onChangeAvatar, actionOnSelect }: SwitchTimelineModalProps) {
  const { t } = useTranslation()
  // Where the inset is 0, the sheet keeps 30 below its last row instead.
  const { bottom } = useSafeAreaInsets()
  const own = useCustomSelector((state) => state.accountSubjects)
  const followed = useCustomSelector((state) => state.followingAccountSubjects)
  const groups = useCustomSelector((state) => state.groupsOfSubjects)
  const timelineId = useCustomSelector((state) => state.timelineId)
  const groupId = useCustomSelector((state) => state.groupsOfSubjectsId)

  // The callback runs before the sheets close. Adding a profile and creating a group do not pass
  // through here, so actionOnSelect is not called for them.
  const finish = () => {
    actionOnSelect?.()
    dismissAllSheets()
  }
  const chooseSubject = (subject: AccountSubject) => {
    const now = store.getState()
    // Showing a group leaves timelineId at the last subject behind it, so equal ids alone do not
    // prove that this subject is on screen. With group g open over Timeline m, a tap on m finds
    // equal ids, but the group id is set and the switch still happens. Without a group, the same
    // tap only closes the sheet.
    if (subject.timelineId !== now.timelineId || now.groupsOfSubjectsId) {
      showSubject(subject)
      eventEmitter.switchTimeline()
    }
    finish()
  }
  // There is no check for the group already on screen: choosing it again sets it anew and asks for
  // its news. The store is set before the navigation, so the Timeline screen finds the group
  // there.
  const chooseGroup = (group: TimelineGroup) => {
    showGroup(group)
    rootNavigate('Timeline')
    eventEmitter.switchTimeline()
    finish()
  }
  const addProfile = () => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.AddBabyPet })
    rootNavigate('AddBabyPet')
    dismissAllSheets()
  }
  const createGroup = () => {
    rootNavigate('CreateGroupOfSubjects')
    dismissAllSheets()
  }

  const rowOf = (subject: AccountSubject, isOwn: boolean) => {
    // While a group is open no subject is marked, although timelineId still names one. Otherwise
    // the group and the subject behind it would both look current.
    const isCurrent = showGroups && !groupId && subject.timelineId === timelineId
    return (
      <SwitcherRow
        key={subject.uid}
        name={subject.name}
        picture={subject.originalFilePath}
        isCurrent={isCurrent}
        unseen={showGroups ? subject.unseenQuantity : 0}
        onChangeAvatar={isCurrent && isOwn ? onChangeAvatar : undefined}
        onPress={() => chooseSubject(subject)}
      />
    )
  }

  // A group can be created from two subjects on: one own and one followed make 2 > 1, a single one
  // hides the button. Groups that are not loaded count as an empty list, which leaves out their
  // section.
  return (
    <View style={{ paddingBottom: bottom || 30 }}>
      <Text role="heading" variant="bold16" style={styles.title}>
        {t('profiles')}
      </Text>
      <View style={styles.actions}>
        <Action title={t('createNew')} testID="addProfileButton" onPress={addProfile} />
        {showGroups && own.length + followed.length > 1 && (
          <Action title={t('switchTimelineButtonTitleCreateGroup')} onPress={createGroup} />
        )}
      </View>
      <Section title={t('SwitchTimelineModalTitle1')}>{own.map((subject) => rowOf(subject, true))}</Section>
      <Section title={t('switchTimelineModalTitle3')}>
        {(showGroups ? (groups ?? []) : []).map((group) => (
          <SwitcherRow
            key={group.id}
            name={group.name}
            picture={pictureOf(group)}
            isCurrent={group.id === groupId}
            onPress={() => chooseGroup(group)}
          />
        ))}
      </Section>
      <Section title={t('SwitchTimelineModalTitle2')}>{followed.map((subject) => rowOf(subject, false))}</Section>
    </View>
  )
}

const Action = ({ title, testID, onPress }: { title: string; testID?: string; onPress: () => void }) => (
  <CustomPressable
    title={title}
    testID={testID}
    hitSlop={HIT_SLOP.regular}
    titleStyle={styles.action}
    onPress={onPress}
  />
)

/** Nothing at all without rows. */
const Section = ({ title, children }: PropsWithChildren<{ title: string; children: unknown[] }>) =>
  children.length > 0 && (
    <View>
      <Text role="heading" variant="semiBold14" style={styles.section}>
        {title}
      </Text>
      {children}
    </View>
  )

const styles = StyleSheet.create({
  title: { textAlign: 'center' },
  actions: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 20, paddingVertical: 16 },
  action: { ...textStyles.semiBold14, color: accentDefault },
  section: { paddingHorizontal: 20, paddingTop: 12, paddingBottom: 6, color: txtQuiet },
})
