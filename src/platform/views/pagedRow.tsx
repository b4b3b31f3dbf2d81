import type { ReactNode } from 'react'
import type { ScrollViewProps, ViewProps } from 'react-native'

interface PagedRow {
  row: ScrollViewProps
  page: object | undefined
}

/** What makes a scrolled row stop at the next page, however hard it is flung: settings of the row, a style of each page. */
export const pagedRow: PagedRow = {
  row: { pagingEnabled: true, disableIntervalMomentum: true },
  page: undefined,
}

/** The same for pages narrower than the row, of which one stands in its middle. */
export const centredRow = (pageWidth: number): PagedRow => ({
  row: { snapToInterval: pageWidth, decelerationRate: 'fast', disableIntervalMomentum: true },
  page: undefined,
})

/** Keeps a screen reader out of a page beside the one in view, and the keyboard, which would turn to it. */
export const outOfView = (isOut: boolean): ViewProps => ({ 'aria-hidden': isOut })

interface PageStopsProps {
  count: number
  /** The page in view. */
  around: number
  width: number
}

/** For pages that come and go, in the place of their style: tells a browser where to stop. A phone knows. */
export const PageStops = (_: PageStopsProps): ReactNode => null
