import { useRoute } from '@react-navigation/native'
import { memo } from 'react'
import { useCustomSelector } from '@/store'
import { InviteReminder } from './InviteReminder'
import { MultipleDeleteHeader } from './MultipleDeleteHeader'
import { SubjectHeader } from './SubjectHeader'

/** Says whose Timeline or albums are on the screen, and leads to those of others. */
export const TimelineHeader = memo(function TimelineHeader() {
  const isOnTimeline = useRoute().name === 'Timeline'
  const isDeleting = useCustomSelector((state) => !!state.timelineMultipleDeleteInitialPost)
  return (
    <>
      {isDeleting && isOnTimeline ? <MultipleDeleteHeader /> : <SubjectHeader isOnTimeline={isOnTimeline} />}
      {isOnTimeline && <InviteReminder />}
    </>
  )
})
