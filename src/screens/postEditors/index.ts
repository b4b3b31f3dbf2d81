/*
 * Hands `later` a dynamic import and the export name for two pages.
 */
import { later } from '@/components/loading/later'

/** Pages of the viewers. */
export const AudioNoteView = later(() => import('./audio/AudioNoteView'), 'AudioNoteView')
export const MeasurementView = later(() => import('./measurements/MeasurementView'), 'MeasurementView')
