/*
 * Checks which pages `pagesFor` gives to different senders, and in which order.
 */
import { expect, test } from 'vitest'
import { pagesFor } from './choices'

const owner = { isOwner: true, mayOpenAlbums: true, createdInviteesCounter: 0, hasDefaultName: false }
/**
 * Starts from the owner and takes both rights away, so a case names only what it changes.
 */
const follower = { ...owner, isOwner: false, mayOpenAlbums: false }

test.each([
  ['an owner’s first invitation', owner, ['name', 'role']],
  ['an owner’s third invitation', { ...owner, createdInviteesCounter: 2 }, ['name', 'content', 'role']],
  ['a follower who may only invite', { ...follower, createdInviteesCounter: 2 }, ['name']],
  [
    'a follower who may open the albums',
    { ...follower, mayOpenAlbums: true, createdInviteesCounter: 2 },
    ['name', 'content'],
  ],
  ['somebody without a name', { ...follower, hasDefaultName: true }, ['name', 'sender']],
])('%s has its own pages', (_, sender, pages) => {
  // Turns page numbers into words by position: `[0, 2]` reads as name and role. The words must
  // keep the order of `formState`.
  expect(pagesFor(sender).map((page) => ['name', 'content', 'role', 'sender'][page])).toEqual(pages)
})
