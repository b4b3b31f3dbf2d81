import { createStore } from 'zustand/vanilla'
import { t } from '@/localization/translate'
import type { AlbumCardRecord } from '@/store'

/** An album card with what a message about it needs to show and open it. */
export interface CardTapItem {
  metadata: Partial<AlbumCardRecord>
  albumName?: string
  isPublicAlbum?: number | boolean
  colors?: { albumColor?: string; cardColor?: string }
}

/** The kinds of toasts, with what each is told. */
export interface ToastData {
  copyToAlbumToast: { item: CardTapItem }
  /** 1 caption, 2 date, 3 location, 4 keywords, 5 measurement, 6 journal entry. */
  timelinePostEditedToast: { postId?: string; context: 1 | 2 | 3 | 4 | 5 | 6 }
  studioStartUploadingToast: { timelinesCount?: number }
  timelineMultipleDeleteToast: { count: number }
  extraToast: { text: string; bottomIndent?: number }
}
export type ToastType = keyof ToastData

export interface ShownToast<T extends ToastType = ToastType> {
  id: string
  type: T
  data: ToastData[T]
  placement: 'top' | 'bottom'
  duration: number
}

interface Options {
  placement?: 'top' | 'bottom'
  duration?: number
  /** A toast replaces the one with the same id. */
  id?: string
}

export const shownToasts = createStore<ShownToast[]>(() => [])

let count = 0

/** Shows a short confirmation that needs no answer and goes by itself. */
export function showToast<T extends ToastType>(type: T, data: ToastData[T], options: Options = {}) {
  const { placement = type === 'extraToast' ? 'bottom' : 'top', duration = 4000 } = options
  const toast = { id: options.id ?? `toast ${++count}`, type, data, placement, duration } as ShownToast
  shownToasts.setState((toasts) => [...toasts.filter(({ id }) => id !== toast.id), toast], true)
}

export const hideToast = (id: string) => shownToasts.setState((toasts) => toasts.filter((each) => each.id !== id), true)

/** Takes away all that are shown. */
export const hideAll = () => shownToasts.setState([], true)

/** Somebody who may only look has pressed a card without content. That is all that is to be read then. */
export function sayThatCardIsEmpty() {
  hideAll()
  showToast('extraToast', { text: t('toastMessageEmptyFolder') }, { duration: 2000, id: 'emptyFolder' })
}

/**
 * What somebody made was refused, or has lost its place, and waits for the next time. Said above the button that they add
 * something with.
 */
export const sayThatItIsKept = () =>
  showToast('extraToast', { text: t('keptForNextTime'), bottomIndent: 190 }, { id: 'keptForNextTime' })
