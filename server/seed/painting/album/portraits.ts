/*
 * Square portraits of Mia and three relatives, close enough to be shown small. The adults share
 * one indoor layout and differ in person, turn and wall, while Mia has her own outdoor scene.
 */
import { ground, hills, room, sky } from '../../../drawing/places.ts'
import { at } from '../../../drawing/shapes.ts'
import { type Grown, grown } from '../people.ts'
import { clothes, grandmother, miaSits, mother, type Photo, photo, uncle } from './photo.ts'

/**
 * The figure's base is at 1050 in a frame 1000 high, so its lowest part is cropped.
 */
const portrait = (person: Grown, wall: string) =>
  photo('square', (frame) => ({
    depth: 14,
    back: room(frame, { wall, window: 'noon' }, 900),
    front: at(500, 1050, 5.6, grown(person)),
  }))

/** How the family looks in a small circle. */
export const portraits = {
  'portrait-mia': photo('square', (frame) => ({
    depth: 12,
    back: sky(frame, 'noon') + hills(frame, 'summer', 640),
    front: `${ground(frame, 'summer', 700)}${miaSits(500, 1150, 7.4, { ...clothes.strawberry, hat: 'bow' }, 'down', { mouth: 'laugh' })}`,
  })),
  'portrait-nora': portrait({ ...mother, turn: 4 }, '#f6ddd0'),
  'portrait-ruth': portrait({ ...grandmother, turn: -3 }, '#dfe9cf'),
  'portrait-theo': portrait({ ...uncle, turn: 5 }, '#d3def5'),
} satisfies Record<string, Photo>
