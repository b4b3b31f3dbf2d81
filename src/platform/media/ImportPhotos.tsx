import type { ReactNode } from 'react'

/** A phone's library fills by itself. */
export const ImportPhotos = (_: { bottom: number; onImport: () => void }): ReactNode => null
