import { useNavigation } from '@react-navigation/native'
import { useMemo, useState } from 'react'
import { cautionPopUp, unlessOffline } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { randomId } from '@/platform/randomId'
import { ERROR_MESSAGE, everySubject, store, useCustomSelector, WorkflowRunner } from '@/store'
import { pictureOf, showSubject } from './switchTimeline'

/** A default avatar has an id, a photo has 0. */
export interface Cover {
  address: string
  id: string | 0
}

const groupOnScreen = () => {
  const { groupsOfSubjects, groupsOfSubjectsId } = store.getState()
  return groupsOfSubjects?.find(({ id }) => id === groupsOfSubjectsId)
}

/** A new group, or the one that was on screen, with what can be done to it. */
export function useGroupEditor(isEditing: boolean) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const own = useCustomSelector((state) => state.accountSubjects)
  const followed = useCustomSelector((state) => state.followingAccountSubjects)
  const firstAvatar = useCustomSelector((state) => state.defaultAvatars?.[0])
  const subjects = useMemo(() => [...own, ...followed], [own, followed])
  const [group] = useState(() => (isEditing ? groupOnScreen() : undefined))
  const [name, setName] = useState(group?.name ?? '')
  const [isNameMissing, setIsNameMissing] = useState(false)
  const [ticked, setTicked] = useState(() => group?.timelines ?? [])
  const [picked, setCover] = useState<Cover>()
  const [draftId] = useState(randomId)
  const [isBusy, run] = useBusy()

  /** Those that have gone are not in the group any more. */
  const chosen = ticked.filter((id) => subjects.some(({ timelineId }) => timelineId === id))
  const preselected = !isEditing && firstAvatar ? { address: firstAvatar.file_path, id: firstAvatar.id } : undefined
  const cover = picked ?? preselected

  const fail = (text = t('OopsSomethingWentWrongPleaseTryAgain')) => cautionPopUp(unlessOffline(text))

  async function send() {
    const form = {
      groupName: name,
      localUri: cover?.id === 0 ? cover.address : undefined,
      defaultAvatarId: cover?.id || undefined,
      timelines: chosen,
    }
    const answer = group
      ? await WorkflowRunner.run(['subjects', 'updateTimelineGroup'], { ...form, groupUid: group.id })
      : await WorkflowRunner.run(['subjects', 'createTimelineGroup'], { ...form, draftId })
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
      setName(text)
      setIsNameMissing(false)
    },

    toggle: (timelineId: string) =>
      setTicked(chosen.includes(timelineId) ? chosen.filter((id) => id !== timelineId) : [...chosen, timelineId]),

    async save() {
      if (!name.trim()) return setIsNameMissing(true)
      let outcome: Awaited<ReturnType<typeof send>> | undefined
      await run(async () => {
        outcome = await send()
      })
      return outcome
    },

    remove: () =>
      run(async () => {
        const groupUid = group?.id ?? ''
        if ((await WorkflowRunner.run(['subjects', 'deleteTimelineGroup'], { groupUid })) !== true) return fail()
        const [first] = everySubject()
        if (first && store.getState().groupsOfSubjectsId === groupUid) showSubject(first)
        await WorkflowRunner.run(['subjects', 'getTimelineGroupList'])
        navigation.navigate('Timeline')
      }),
  }
}
