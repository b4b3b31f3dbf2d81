/*
 * Joins followed and own subjects into one Map by Timeline, where an own subject replaces a
 * followed one.
 */
import { useMemo } from 'react'
import { useCustomSelector } from '@/store'

/** Whose posts they are, by Timeline. */
export function useSubjects() {
  const own = useCustomSelector((state) => state.accountSubjects)
  const followed = useCustomSelector((state) => state.followingAccountSubjects)
  return useMemo(() => new Map([...followed, ...own].map((subject) => [subject.timelineId, subject])), [own, followed])
}
