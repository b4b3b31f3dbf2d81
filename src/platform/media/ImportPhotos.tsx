import type { ReactNode } from 'react'
import type { DeviceAsset } from './photoLibrary'

export interface ImportPhotosProps {
  bottom: number
  title: string
  /** Whatever else is brought is only named. The same record each time. */
  mediaTypes: readonly DeviceAsset['mediaType'][]
  /** Files were chosen: what they bring comes first in the library, one after the other. */
  onBegin: () => void
  /** Told of what is there once all are done, and of the files, by their names, that could not be brought in. */
  onImport: (
    result: { added: DeviceAsset[] } & Record<'unwanted' | 'unreadable' | 'noRoom' | 'notKept', string[]>,
  ) => void
}

/** A phone's library fills by itself. */
export const ImportPhotos = (_: ImportPhotosProps): ReactNode => null
