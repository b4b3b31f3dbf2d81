/*
 * Checks isOffered against a menu in which every listed callback is present, so that only the
 * eligibility rules can remove a name. Each case compares the names that are left, joined in the
 * order of the callbacks list.
 */
import { expect, test } from 'vitest'
import type { TimelinePostType } from '@/store'
import type { Callback, ItemsConfiguration } from './configuration'
import { isOffered } from './eligibility'

const callbacks: Callback[] = [
  'editCaptionCallback',
  'onMagicWandCallback',
  'editJournalCallback',
  'editMeasurementCallback',
  'editDateCallback',
  'editLocationCallback',
  'editBirthdayCallback',
  'editImageCallback',
  'editAudioCallback',
  'downloadOriginalCallback',
  'copyToAlbumCallback',
  'onMultipleDelete',
  'deleteCallback',
]
/**
 * Empty functions are enough: isOffered looks at whether a callback exists and does not call it.
 */
const everything: ItemsConfiguration = Object.fromEntries(callbacks.map((name) => [name, () => {}]))
/**
 * The case's own settings are spread last and so win over the defaults. The suffix is cut to keep
 * expectations short; onMultipleDelete has none and stays whole.
 */
const offered = (menu: ItemsConfiguration) =>
  callbacks.filter((name) => isOffered(name, { ...everything, ...menu })).map((name) => name.replace('Callback', ''))

const picture =
  'editCaption onMagicWand editDate editLocation editImage downloadOriginal copyToAlbum onMultipleDelete delete'

// An undefined type expects the same list as a picture, which pins down that an unknown kind is
// not restricted by the exclusions.
test.each<[TimelinePostType | undefined, string]>([
  ['photo', picture],
  ['brisvale:video', picture],
  [undefined, picture],
  ['brisvale:audio', 'editCaption editDate editLocation editAudio copyToAlbum delete'],
  ['journal', 'editJournal editDate editLocation downloadOriginal copyToAlbum delete'],
  ['measurement', 'editMeasurement editDate downloadOriginal delete'],
  ['birthday', 'editBirthday downloadOriginal'],
])('the menu of a %s offers what makes sense for it', (itemType, names) => {
  expect(offered({ itemType }).join(' ')).toBe(names)
})

// The birthday case combines two rules: isOnlyDelete drops all but deleteCallback, and the
// exclusion for birthdays drops that one too.
test('only deleting can be left, and a birthday cannot be deleted', () => {
  expect(offered({ isOnlyDelete: true })).toEqual(['delete'])
  expect(offered({ isOnlyDelete: true, itemType: 'birthday' })).toEqual([])
})
