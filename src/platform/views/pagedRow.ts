import type { ScrollViewProps } from 'react-native'

interface PagedRow {
  row: ScrollViewProps
  page: object | undefined
}

/** What makes a scrolled row stop at the next page, however hard it is flung: settings of the row, a style of each page. */
export const pagedRow: PagedRow = {
  row: { pagingEnabled: true, disableIntervalMomentum: true },
  page: undefined,
}
