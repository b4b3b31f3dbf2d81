import type { ReactNode } from 'react'

/** A phone's library fills by itself. */
export const ImportPhotos = (): ReactNode => null
