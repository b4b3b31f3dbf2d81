import { useState } from 'react'
import { contentNotAvailablePopUp, WarningVariant } from '@/bridge/popUps'
import { handleEmojiValidation } from '@/components/forms/rules'
import { isExpected } from '@/formats/calendarDay'
import type { TextKey } from '@/localization/translate'
import type { ChosenPicture } from '@/screens/avatars'
import {
  type AccountSubject,
  type FollowedSubject,
  StateHelper,
  store,
  subjectOn,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { isExpectedOn } from '@/workflows/posts/shownPosts'
import { isSameDay, saveNameAndDay, savePicture } from './saveSubject'

/** What somebody has changed and not saved. Everything else is shown as it is now. */
interface Edits {
  name?: string
  day?: string
  picture?: ChosenPicture
  suggestions?: 'ON' | 'OFF'
}

function faultOf(name: string, type: string): TextKey | undefined {
  if (!handleEmojiValidation(name)) return 'nameWithoutEmoji'
  if (name.trim()) return undefined
  return type === 'child' ? 'EnterAValidBabyName' : 'PleaseEnterAValidNickname'
}

/** What is being changed about a child or pet. */
export function useProfileEdits(subject: AccountSubject | FollowedSubject) {
  const stored = useCustomSelector((state) => state.suggestions)
  const wasDue = useCustomSelector(isExpectedOn(subject.timelineId))
  const [edits, setEdits] = useState<Edits>({})
  const edit = (more: Edits) => setEdits((before) => ({ ...before, ...more }))
  const { name = subject.name, day = subject.birthday, suggestions = stored, picture } = edits
  const isDue = edits.day ? isExpected(edits.day) : wasDue

  const details = {
    ...(name.trim() !== subject.name.trim() && { name: name.trim() }), // keyboards add a blank
    ...((isDue !== wasDue || !isSameDay(day, subject.birthday)) && { birthday: day }), // some come on the day itself
  }
  const areDetailsChanged = Object.keys(details).length > 0

  const saveAll = async () => {
    if (areDetailsChanged) {
      if (!(await saveNameAndDay(subject, details))) return false
      edit({ name: undefined, day: undefined })
    }
    StateHelper.setIn(['suggestions'], suggestions)
    // Last, because there may be no room for it.
    if (picture) {
      const isSaved = await savePicture(subject, picture, day)
      if (!isSaved) return isSaved
      edit({ picture: undefined })
    }
    return true
  }

  return {
    name,
    day,
    isDue,
    picture,
    suggestions,
    edit,
    nameFault: faultOf(name, subject.type),
    isChanged: areDetailsChanged || !!picture || suggestions !== stored,

    /** Gives whether all is saved, or nothing when the person has been told why not. */
    async save() {
      const isSaved = await saveAll()
      if (isSaved === false) await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
      if (subjectOn(subject.timelineId)(store.getState())) return isSaved
      contentNotAvailablePopUp(WarningVariant.Second) // another phone has deleted the Timeline: the screen closes
      return undefined
    },
  }
}
