import type { ReactElement } from 'react'
import { RefreshControl as SystemRefreshControl } from 'react-native'

export interface RefreshControlProps {
  refreshing: boolean
  onRefresh: () => void
  /** What a screen reader calls the button that does the same without a pull, where there is one. */
  label: string
}

/** Lets a list be pulled down at its top to bring it up to date. It goes into the list's `refreshControl`. */
export const RefreshControl = ({ label: _, ...props }: RefreshControlProps): ReactElement => (
  <SystemRefreshControl {...props} />
)
