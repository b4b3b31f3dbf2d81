import type { ReactNode } from 'react'

export interface ImportPhotosProps {
  bottom: number
  title: string
  /** Told of the files, by their names, that could not be brought in. */
  onImport: (missing: { unreadable: string[]; noRoom: string[]; notKept: string[] }) => void
}

/** A phone's library fills by itself. */
export const ImportPhotos = (_: ImportPhotosProps): ReactNode => null
