/*
 * Checks that a given cover id is in the catalogue, and finds the address of the picture for an
 * album or a card.
 */
import { Refusal } from '../api/refusal.ts'
import { covers } from '../catalogue/offers.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import { drawingOf, milestoneCover } from './milestones/index.ts'

export function knownCover(uid: string) {
  if (!covers.some((cover) => cover.uid === uid)) throw new Refusal('There is no such cover')
  return uid
}

/** The drawing on an album or a card. */
export function coverUrl({ coverUid, milestone }: Row, { storage, origin }: Pick<Context, 'storage' | 'origin'>) {
  const drawing = drawingOf(milestone)
  // A known coverUid wins over the drawing of the milestone; with neither, the result is null.
  const key = covers.find(({ uid }) => uid === coverUid)?.key ?? (drawing && milestoneCover(drawing))
  return key ? storage.address(origin, key) : null
}
