import type { Row } from '../database.ts'
import { Refusal } from '../refusal.ts'
import type { Context } from '../service.ts'
import { drawingOf } from './milestones/index.ts'

/** What everybody can choose for an album or a card of their own. */
export const covers = [
  ...['teddy-bear', 'balloon', 'birthday-cake', 'baby-bottle', 'sun-with-face', 'snowman-without-snow', 'footprints'],
  ...['luggage', 'paw-prints', 'christmas-tree', 'artist-palette', 'sailboat', 'rocket', 'books', 'house-with-garden'],
  ...['red-heart', 'tulip', 'soccer-ball', 'camera', 'star'],
].map((shows) => ({ uid: `cover-${shows}`, key: `samples/cover-${shows}.png` }))

export function knownCover(uid: string) {
  if (!covers.some((cover) => cover.uid === uid)) throw new Refusal('There is no such cover')
  return uid
}

/** The drawing on an album or a card. */
export function coverUrl({ coverUid, milestone }: Row, { storage, origin }: Pick<Context, 'storage' | 'origin'>) {
  const drawing = milestone && drawingOf(milestone)
  const key = covers.find(({ uid }) => uid === coverUid)?.key ?? (drawing && `samples/card-${drawing}.png`)
  return key ? storage.address(origin, key) : null
}
