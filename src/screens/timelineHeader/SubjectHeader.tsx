/*
 * Draws the bar with the current subject at the start and the actions at the end, and hosts the
 * switcher sheet, the confetti and the avatar flow. Pressing the subject presents the sheet
 * through a ref held in SubjectHeader, then starts three workflows for the lists. A group gets a
 * pen that opens its editor, while the bell and the menu appear just on the Timeline of a single
 * subject. The upload indicator reads the queue in the store and stays hidden while that is empty.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { rootNavigate } from '@/bridge/navigation'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ArrowChevron } from '@/components/icons/ArrowChevron'
import { LineIcon } from '@/components/icons/LineIcon'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { bgDefault, ELEMENTS_DIMENSIONS, HIT_SLOP, white } from '@/components/tokens'
import { AnimatedUploadButton } from '@/components/widgets/AnimatedUploadButton'
import { CurrentSubjectAvatar } from '@/components/widgets/CurrentSubjectAvatar'
import { hasUnseenActivity, InviteButton, openActivity } from '@/components/widgets/InviteButton'
import { useTranslation } from '@/localization/translate'
import { useSubjectAvatarChange } from '@/screens/avatars'
import { type RootState, useCustomSelector, WorkflowRunner } from '@/store'
import { HeaderConfetti } from './HeaderConfetti'
import { SwitchTimelineModal } from './switcher/SwitchTimelineModal'
import { TimelineMenu } from './TimelineMenu'

/** Whose Timeline it is, what goes on there, and what can be done with it. */
export function SubjectHeader({ isOnTimeline }: { isOnTimeline: boolean }) {
  const { t } = useTranslation()
  // The inset becomes padding above the row, so the white of the bar reaches the top edge of the
  // screen while the row keeps its fixed height.
  const { top } = useSafeAreaInsets()
  const isGroup = useCustomSelector((state) => !!state.groupsOfSubjectsId)
  const switcher = useRef<BottomSheetRef>(null)
  // The switcher is handed choose, while flow is drawn beside the sheet and not inside it, so it
  // does not depend on the sheet's content staying mounted.
  const avatar = useSubjectAvatarChange()

  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <View style={styles.content}>
        <SwitcherButton onPress={() => switcher.current?.present()} />
        <View style={styles.actions}>
          <UploadIndicator />
          {isGroup && (
            <CustomPressable
              aria-label={t('editGroupHeaderTitle')}
              hitSlop={HIT_SLOP.small}
              buttonStyle={styles.edit}
              onPress={() => rootNavigate('CreateGroupOfSubjects', { editMode: true })}
            >
              <LineIcon name="pen" />
            </CustomPressable>
          )}
          {isOnTimeline && !isGroup && (
            <>
              <ActivityBell />
              <TimelineMenu />
            </>
          )}
        </View>
      </View>
      <HeaderConfetti />
      <BottomSheet ref={switcher} label={t('profiles')}>
        <SwitchTimelineModal showGroups onChangeAvatar={avatar.choose} />
      </BottomSheet>
      {avatar.flow}
    </View>
  )
}

/** The way to the other Timelines. */
function SwitcherButton({ onPress }: { onPress: () => void }) {
  const name = useCustomSelector((state) => state.baby_name)
  const isReordering = useCustomSelector((state) => state.brisvaleChangeOrderMode)

  // The sheet is presented first and the three lists are requested without awaiting them, so
  // opening does not wait for the results. Each press requests them again.
  const open = () => {
    onPress()
    WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
    WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
    WorkflowRunner.run(['subjects', 'getTimelineGroupList'])
  }

  return (
    <CustomPressable
      testID="createSubject"
      disabled={isReordering}
      hitSlop={HIT_SLOP.middle}
      buttonStyle={styles.switcher}
      onPress={open}
    >
      <CurrentSubjectAvatar />
      <Text variant="semiBold14" numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      <ArrowChevron width={20} height={20} />
    </CustomPressable>
  )
}

/**
 * A component of its own, so that the subscription to unseen activity lasts just as long as the
 * bell is mounted.
 */
function ActivityBell() {
  return <InviteButton isDotVisible={useCustomSelector(hasUnseenActivity)} onPress={openActivity} />
}

/** So many failures, and an upload is given up. */
const tries = 3

/**
 * One entry with enough failures marks the whole queue: counts of 0, 3 and 1 give 'failed', while
 * 0, 2 and 1 give 'running'. A missing count is taken as 0, and a missing or empty queue gives
 * 'none'. The result is a plain string, so equal outcomes compare equal even if the queue is a new
 * array.
 */
const uploadState = ({ timelineUploadingQueue: queue }: RootState) =>
  queue?.length ? (queue.some(({ failuresCount }) => (failuresCount ?? 0) >= tries) ? 'failed' : 'running') : 'none'

function UploadIndicator() {
  const { t } = useTranslation()
  const state = useCustomSelector(uploadState)
  if (state === 'none') return null
  return (
    <AnimatedUploadButton
      isBlack
      renderError={state === 'failed'}
      backgroundColor={bgDefault}
      label={t('uploadManager.headerTitle')}
      onPress={() => rootNavigate('UploadManagerScreen')}
    />
  )
}

/**
 * The switcher and the name in it may both shrink, so a long name wraps and is cut after two lines
 * instead of pushing the actions out.
 */
const styles = StyleSheet.create({
  /** Above what follows it, so that the confetti rains over the photos. */
  bar: { zIndex: 1, backgroundColor: white },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 15,
    height: ELEMENTS_DIMENSIONS.headerHeight,
    paddingHorizontal: 15,
  },
  switcher: { flexShrink: 1, flexDirection: 'row', justifyContent: 'flex-start' },
  name: { flexShrink: 1, marginStart: 12, marginEnd: 4, lineHeight: 19 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  edit: { width: 40, height: 40, borderRadius: 20, backgroundColor: bgDefault },
})
