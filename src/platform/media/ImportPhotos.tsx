import type { ReactNode } from 'react'
import type { DeviceAsset } from './photoLibrary'

export interface ImportPhotosProps {
  bottom: number
  title: string
  /** Told of what is there now, and of the files, by their names, that could not be brought in. */
  onImport: (result: { added: DeviceAsset[]; unreadable: string[]; noRoom: string[]; notKept: string[] }) => void
}

/** A phone's library fills by itself. */
export const ImportPhotos = (_: ImportPhotosProps): ReactNode => null
