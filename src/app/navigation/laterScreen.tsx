import { ahead, later } from '@/components/loading/later'
import { ScreenToCome } from './ScreenToCome'

/** A screen whose script comes on its own, soon after what is needed at the start. */
export const laterScreen: typeof later = (load, name) => later(ahead(load), name, <ScreenToCome />)
