import { later } from '@/components/loading/later'

/** For the editor of a card. */
export const AlbumCoverPicker = later(() => import('./editor/AlbumCoverPicker'), 'AlbumCoverPicker')
