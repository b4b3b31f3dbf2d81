import { useCustomSelector } from '@/store'
import { MultipleDeleteHeader } from './MultipleDeleteHeader'
import { SubjectHeader } from './SubjectHeader'

/** Says whose Timeline or albums are on the screen, and leads to those of others. */
export function TimelineHeader() {
  const isDeleting = useCustomSelector((state) => !!state.timelineMultipleDeleteInitialPost)
  return isDeleting ? <MultipleDeleteHeader /> : <SubjectHeader />
}
