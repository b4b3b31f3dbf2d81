/*
 * Decides whether one menu row is offered, from the callbacks the screen passed and the kind of
 * post. A row tied to a single kind is judged by the first table alone; the others are judged by
 * the second, which lists the kinds that rule them out.
 */
import { kindOf, type PostKind } from '@/store'
import type { Callback, ItemsConfiguration } from './configuration'

/**
 * A callback listed here is never checked against the exclusions below, so adding it to both
 * tables has no further effect.
 */
const only: Partial<Record<Callback, PostKind>> = {
  editJournalCallback: 'journal',
  editMeasurementCallback: 'measurement',
  editBirthdayCallback: 'birthday',
  editAudioCallback: 'audio',
}

const allButPictures: PostKind[] = ['measurement', 'audio', 'journal', 'birthday']
const except: Partial<Record<Callback, PostKind[]>> = {
  editCaptionCallback: ['birthday', 'measurement', 'journal'],
  editCardContentCallback: ['measurement', 'birthday'],
  onMagicWandCallback: allButPictures,
  editDateCallback: ['birthday'],
  editLocationCallback: ['birthday', 'measurement'],
  editKeywordsCallback: ['birthday', 'measurement'],
  editImageCallback: allButPictures,
  addToAnAlbumCallback: allButPictures,
  downloadOriginalCallback: ['audio'],
  copyToAlbumCallback: ['measurement', 'birthday'],
  onMultipleDelete: allButPictures,
  deleteCallback: ['birthday'],
}

/** Whether the screen offers it and it makes sense for what the menu acts on. */
export function isOffered(callback: Callback, menu: ItemsConfiguration) {
  if (!menu[callback] || (menu.isOnlyDelete && callback !== 'deleteCallback')) return false
  const kind = kindOf(menu.itemType)
  // Without a kind this is false: editJournalCallback needs a known journal. The line below does
  // the opposite and lets an unknown kind through.
  if (only[callback]) return kind === only[callback]
  return !kind || !except[callback]?.includes(kind)
}
