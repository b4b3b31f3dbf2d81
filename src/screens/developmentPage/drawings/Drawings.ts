import type { ReactNode } from 'react'

/** What was drawn for one part of the app. */
export interface Drawings {
  pictures: Record<string, ReactNode>
  /** Each with the width that it is shown in. */
  animations: Record<string, readonly [animation: { w: number; h: number }, width: number]>
}
