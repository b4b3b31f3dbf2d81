import type { ReactNode } from 'react'
import type { ScrollViewProps } from 'react-native'

/** Makes a scrolled row stop at the next page, however hard it is flung. */
export const pagedRow: ScrollViewProps = { pagingEnabled: true, disableIntervalMomentum: true }

interface PageStopsProps {
  count: number
  /** The page in view. */
  around: number
  width: number
}

/** Lies among the pages, and tells a browser where to stop. A phone knows. */
export const PageStops = (_: PageStopsProps): ReactNode => null
