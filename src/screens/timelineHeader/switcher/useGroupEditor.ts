import { useNavigation } from '@react-navigation/native'
import { useMemo, useState } from 'react'
import { cautionPopUp, contentNotAvailablePopUp, unlessOffline, WarningVariant } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { randomId } from '@/platform/randomId'
import {
  ERROR_MESSAGE,
  everySubject,
  type RootState,
  store,
  subjectOn,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { pictureOf, showSubject } from './switchTimeline'

/** A default avatar has an id, a photo has 0. */
export interface Cover {
  address: string
  id: string | 0
}

const groupById = (id: string | null) => (state: RootState) => state.groupsOfSubjects?.find((group) => group.id === id)

/** A new group, or the one that was on screen, with what can be done to it. */
export function useGroupEditor(isEditing: boolean) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const own = useCustomSelector((state) => state.accountSubjects)
  const followed = useCustomSelector((state) => state.followingAccountSubjects)
  const firstAvatar = useCustomSelector((state) => state.defaultAvatars?.[0])
  const subjects = useMemo(() => [...own, ...followed], [own, followed])
  const [groupId] = useState(() => (isEditing ? store.getState().groupsOfSubjectsId : null))
  const known = useCustomSelector(groupById(groupId))
  /** The screen leaves as it was, when the group has gone. */
  const [group, setGroup] = useState(known)
  if (known && known !== group) setGroup(known)
  // Another phone may change the group, too: what has not been touched here is as it is there.
  const [typedName, setTypedName] = useState<string>()
  const [ticks, setTicks] = useState<Record<string, boolean>>({})
  const name = typedName ?? group?.name ?? ''
  const [isNameMissing, setIsNameMissing] = useState(false)
  const [picked, setCover] = useState<Cover>()
  const [draftId] = useState(randomId)
  const [isBusy, run] = useBusy()

  const isThere = (id: string) => subjects.some(({ timelineId }) => timelineId === id)
  const chosen = withTicks(group?.timelines, ticks).filter(isThere)
  const preselected = !isEditing && firstAvatar ? { address: firstAvatar.file_path, id: firstAvatar.id } : undefined
  const cover = picked ?? preselected

  const fail = (text = t('OopsSomethingWentWrongPleaseTryAgain')) => cautionPopUp(unlessOffline(text))

  async function send() {
    const picture = { localUri: cover?.id === 0 ? cover.address : undefined, defaultAvatarId: cover?.id || undefined }
    if (groupId && !(await WorkflowRunner.run(['subjects', 'getTimelineGroupList']))) return fail()
    const latest = groupById(groupId)(store.getState())
    if (groupId && !latest) {
      contentNotAvailablePopUp(WarningVariant.Second)
      return navigation.navigate('Timeline')
    }
    const form = {
      ...picture,
      groupName: typedName ?? latest?.name ?? '',
      timelines: withTicks(latest?.timelines, ticks),
    }
    const answer = latest
      ? await WorkflowRunner.run(['subjects', 'updateTimelineGroup'], { ...form, groupUid: latest.id })
      : await WorkflowRunner.run(['subjects', 'createTimelineGroup'], {
          ...form,
          draftId,
          isOpen: navigation.isFocused,
        })
    if (answer === ERROR_MESSAGE.TIMELINE_NOT_EXIST) {
      fail(t('CreateGroupErrorText1'))
      await WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
      await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
      return 'timelinesGone' as const
    }
    if (answer !== true) return fail()
    await WorkflowRunner.run(['subjects', 'getTimelineGroupList'])
    navigation.navigate('Timeline')
  }

  return {
    subjects,
    chosen,
    isBusy,
    name,
    isNameMissing,
    coverAddress: cover?.address ?? (group && pictureOf(group)),
    setCover,

    setName(text: string) {
      setTypedName(text)
      setIsNameMissing(false)
    },

    toggle: (timelineId: string) => setTicks({ ...ticks, [timelineId]: !chosen.includes(timelineId) }),

    async save() {
      if (!name.trim()) {
        setTypedName('') // blanks hide the hint
        return setIsNameMissing(true)
      }
      hideKeyboard() // what is typed while the group is saved would be lost
      let outcome: Awaited<ReturnType<typeof send>> | undefined
      await run(async () => {
        outcome = await send()
      })
      return outcome
    },

    remove: () =>
      run(async () => {
        const groupUid = groupId ?? ''
        const isDeleted = await WorkflowRunner.run(['subjects', 'deleteTimelineGroup'], { groupUid })
        if (isDeleted !== true && (await isStillListed(groupUid))) return fail()
        const [first] = everySubject()
        if (first && store.getState().groupsOfSubjectsId === groupUid) showSubject(first)
        await WorkflowRunner.run(['subjects', 'getTimelineGroupList'])
        navigation.navigate('Timeline')
      }),
  }
}

/**
 * The Timelines of a group as it is, with what was ticked and unticked here. What another phone has added can be a child
 * that this one has not heard of; what was ticked here may have gone since.
 */
function withTicks(timelines: readonly string[] = [], ticks: Readonly<Record<string, boolean>>) {
  const isAdded = (id: string) => ticks[id] && !timelines.includes(id) && !!subjectOn(id)(store.getState())
  return [...timelines.filter((id) => ticks[id] ?? true), ...Object.keys(ticks).filter(isAdded)]
}

/** The service may have deleted a group although its answer got lost, and another phone may have done so before. */
const isStillListed = async (id: string) =>
  !(await WorkflowRunner.run(['subjects', 'getTimelineGroupList'])) || !!groupById(id)(store.getState())
