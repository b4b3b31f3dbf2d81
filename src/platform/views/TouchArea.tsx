import type { ReactNode } from 'react'
import type { Insets } from 'react-native'

/** Phones widen a touch area by themselves. */
export const TouchArea = (_: { reach: Insets }): ReactNode => null
