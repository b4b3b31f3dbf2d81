import { txtIcnDefault } from './colors'

/** Below what floats above the rest of a screen. */
export const floatingShadow = `0 6px 24px ${txtIcnDefault}2e`
