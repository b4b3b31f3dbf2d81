/*
 * Describes a phone shot and builds its common scenes from a few choices such as season, outfit
 * and thing. Each builder hands photo a shape and a callback, so nothing is drawn until that
 * callback gets a frame. Open-air builders take the backdrop and the floor from outside, then
 * start the front layer with the floor so that people stand on it. Builders that accept a shape
 * measure mostly in fractions of the frame, while note and together fix their shape and can use
 * plain coordinates.
 */
import { emoji } from '../../../../drawing/emoji.ts'
import type { Orientation } from '../../../../drawing/picture.ts'
import {
  blanket,
  type Frame,
  ground,
  hills,
  room,
  type Season,
  type Sky,
  sandGrains,
  sea,
  sky,
} from '../../../../drawing/places.ts'
import { at, shadow } from '../../../../drawing/shapes.ts'
import { cat, lettering } from '../../../../drawing/things.ts'
import { grown, type Look, type Outfit } from '../../people.ts'
import { miaSits, miaStands, type Photo, photo } from '../photo.ts'

/** Where and when a picture was taken, and which way up the camera was held. */
export interface Shot {
  /** The last such day of the year, or so many days ago. */
  day: `${number}-${number}` | number
  /**
   * Counted in decimals, not minutes: 15.9 is 15:54, and 21.32 comes 72 seconds after 21.3.
   */
  hour: number
  /**
   * Left out when the shot carries no location, as with the chestnuts.
   */
  place?: keyof typeof places
  albums?: Album[]
  /** The turn that the file asks its viewer to undo. */
  orientation?: Orientation
}

/**
 * A closed list, so a misspelt album name fails to compile; a new album has to be added here
 * first.
 */
export type Album = 'Favourites' | 'Biscuit' | 'Gull Bay' | 'Screenshots' | 'From Grandma'

/**
 * The keys are also the values that Shot.place accepts, so renaming one breaks the shots that use
 * it.
 */
export const places = {
  home: { latitude: 52.4862, longitude: -1.8904, city: 'Lindow', region: 'Westshire' },
  park: { latitude: 52.4731, longitude: -1.9127, city: 'Lindow', region: 'Westshire' },
  sea: { latitude: 52.9304, longitude: 1.3021, city: 'Gull Bay', region: 'Northcoast' },
  grandma: { latitude: 52.6309, longitude: -1.1397, city: 'Hopperton', region: 'Westshire' },
}

/**
 * The ground starts 30 below the horizon of the hills: 590 for the default 560.
 */
export const outside = (frame: Frame, season: Season, light: Sky, horizon = 560) => ({
  back: sky(frame, light) + hills(frame, season, horizon),
  floor: ground(frame, season, horizon + 30),
})

/** Mia in the open air with something to show. */
export const inTheOpen = (
  season: Season,
  light: Sky,
  outfit: Outfit,
  look: Look,
  thing: string,
  shape: Photo['shape'] = 'wide',
) =>
  photo(shape, (frame) => {
    // The horizon follows the height: 550 in a wide frame, about 733 in a tall one.
    const { back, floor } = outside(frame, season, light, frame.height * 0.55)
    // The thing is measured up from Mia's feet, not down from the top, so it stays 660 above them
    // in any shape. In a wide frame her feet are at 950 and the thing at 290.
    const middle = frame.width / 2
    return {
      back,
      front: `${floor}${miaStands(middle - 60, frame.height * 0.95, 4.9, outfit, 'wave', look)}${emoji(thing, middle + 190, frame.height * 0.95 - 660, 200, { turn: 10 })}`,
    }
  })

export const indoors = (wall: string, outfit: Outfit, look: Look, thing: string, shape: Photo['shape'] = 'wide') =>
  photo(shape, (frame) => {
    const middle = frame.width / 2
    // The thing sits 110 above its own shadow, at 810 over 920 in a wide frame, so that it seems
    // to rest on the floor.
    return {
      back: room(frame, { wall, window: 'noon' }, frame.height * 0.62),
      front: `${miaSits(middle - 90, frame.height * 0.93, 5, outfit, 'front', look)}${shadow(middle + 330, frame.height * 0.92, 130)}${emoji(thing, middle + 330, frame.height * 0.92 - 110, 260)}`,
    }
  })

/** What people take pictures of so as not to forget it. */
export const onTheTable = (things: string[], cloth = '#e3b98c', shape: Photo['shape'] = 'square') =>
  photo(shape, (frame) => ({
    depth: 0,
    back: blanket(frame, cloth, 'plain'),
    front: things
      .map((thing, i) => {
        // There are three places, one large near the middle and two small towards the corners. A
        // fourth thing finds no entry and the destructuring throws, which the cast keeps the
        // compiler from noticing.
        const [x, y, size] = [
          [0.47, 0.47, 540],
          [0.83, 0.24, 230],
          [0.17, 0.82, 220],
        ][i] as [number, number, number]
        // The shadow falls 12 to the right and 26 down. Turns go up by 14 from -6, giving -6, 8
        // and 22.
        return `${shadow(x * frame.width + 12, y * frame.height + 26, size * 0.52, size * 0.46)}${emoji(thing, x * frame.width, y * frame.height, size, { turn: i * 14 - 6 })}`
      })
      .join(''),
  }))

/**
 * Lines are 165 apart from 320, and the paper ends at 1130, so five lines fit and a sixth, at
 * 1145, would run off it. Sheet, shadow and lettering share one group so that they tilt together.
 */
export const note = (lines: string[], paper = '#fff7c9') =>
  photo('tall', (frame) => ({
    depth: 0,
    back: blanket(frame, '#cfd6e6', 'plain'),
    front: `<g transform="rotate(-3 500 660)"><rect x="170" y="190" width="680" height="960" fill="#2a1140" opacity=".18"/><rect x="150" y="170" width="680" height="960" fill="${paper}"/>
      ${lines.map((line, i) => lettering(line, 490, 320 + i * 165, 74, '#3f3a6b', 1.7)).join('')}</g>`,
  }))

/**
 * The shadow grows with the cat: size 4.6 gives it 322.
 */
export const catAt = (
  pose: Parameters<typeof cat>[0],
  mood: Parameters<typeof cat>[1],
  wall: string,
  size = 4.6,
  shape: Photo['shape'] = 'square',
) =>
  photo(shape, (frame) => ({
    back: room(frame, { wall }, frame.height * 0.6),
    front: `${shadow(frame.width / 2, frame.height * 0.88, 70 * size)}${at(frame.width / 2, frame.height * 0.89, size, cat(pose, mood))}`,
  }))

/**
 * People are spread evenly about the middle. Two stand at 0.3 and 0.7 of the width, four at
 * roughly 0.17, 0.39, 0.61 and 0.83. The turn alternates between 5 and -5 and replaces one already
 * set on the person.
 */
export const together = (people: Parameters<typeof grown>[0][], light: Sky) =>
  photo('wide', (frame) => {
    const { back, floor } = outside(frame, 'summer', light, 520)
    return {
      mood: 'warm',
      back,
      front: `${floor}${people.map((person, i) => at(frame.width * ((i + 0.75) / (people.length + 0.5)), 1010, 3.6, grown({ ...person, turn: i % 2 ? -5 : 5 }))).join('')}`,
    }
  })

/**
 * Any light but noon makes the mood warm. The sand goes down before the content, which would
 * otherwise be buried.
 */
export const atTheSea = (light: Sky, shape: Photo['shape'], content: (frame: Frame) => string) =>
  photo(shape, (frame) => ({
    mood: light === 'noon' ? 'plain' : 'warm',
    back: sky(frame, light) + sea(frame, frame.height * 0.42, frame.height * 0.6, light),
    front: sandGrains(frame, frame.height * 0.6) + content(frame),
  }))

export const laugh: Look = { mouth: 'laugh' }
export const glad: Look = { mouth: 'laugh', eyes: 'happy' }
