/*
 * Describes a phone's library as data: when and where each picture or film was taken, together
 * with the drawing itself. Small builders turn a few choices, such as wall colour, clothes and one
 * object, into a call of photo, whose function receives the frame and returns SVG strings for back
 * and front. The entries call these builders while the module loads, so the builders, laugh and
 * glad have to stand above phonePhotos. Scenes that fit no builder call photo directly. Films
 * reuse the same kind of drawing as a still and lay moving pieces over it, with their paths
 * written as formulas in t.
 */
import { emoji } from '../emoji.ts'
import type { Film } from '../films.ts'
import { child, grown, type Look, type Outfit } from '../people.ts'
import type { Orientation } from '../picture.ts'
import {
  blanket,
  type Frame,
  falling,
  ground,
  hills,
  lights,
  plane,
  room,
  type Season,
  type Sky,
  sandGrains,
  sea,
  sky,
} from '../places.ts'
import { at, ball, ellipse, shadow, soft } from '../shapes.ts'
import { cat, lettering, table } from '../things.ts'
import {
  clothes,
  father,
  friendStands,
  grandmother,
  miaSits,
  miaStands,
  mother,
  type Photo,
  photo,
  uncle,
} from './photo.ts'

/** Where and when a picture was taken, and which way up the camera was held. */
export interface Shot {
  /** The last such day of the year, or so many days ago. */
  day: `${number}-${number}` | number
  /**
   * The hour is a decimal number and not hours and minutes with a dot: 17.4 is 17:24, and 12.9 is
   * 12:54. A step of 0.01 is 36 seconds, which is how 'sock-hat', 'sock-hat-2' and 'sock-hat-3' at
   * 17.4, 17.41 and 17.42 follow each other closely and in order.
   */
  hour: number
  /**
   * This is a key of places and not a free name, so a misspelt place fails the type check.
   * Pictures without a location leave it out, as the shopping list and the screenshots do, and
   * code that reads a shot has to cope with that.
   */
  place?: keyof typeof places
  /**
   * One picture can be in several albums, as 'grandma-and-mia' is in two. A picture that is in
   * none leaves the field out and does not give an empty list.
   */
  albums?: Album[]
  /** The turn that the file asks its viewer to undo. */
  orientation?: Orientation
}

/**
 * These are the exact titles, capitals and spaces included, and a new album has to be added here
 * before an entry can use it. An album is not tied to a place: 'old-film' is in 'From Grandma'
 * without any place, while 'garden-hose' was taken at grandma's and is in no album.
 */
export type Album = 'Favourites' | 'Biscuit' | 'Gull Bay' | 'Screenshots' | 'From Grandma'

/**
 * Coordinates are decimal degrees, and a negative longitude lies west of Greenwich. The object
 * carries no type annotation, because its literal keys are what Shot accepts as a place. Home and
 * park have the same city and region and lie roughly two kilometres apart, so only the key or the
 * coordinates tell them apart.
 */
export const places = {
  home: { latitude: 52.4862, longitude: -1.8904, city: 'Lindow', region: 'Westshire' },
  park: { latitude: 52.4731, longitude: -1.9127, city: 'Lindow', region: 'Westshire' },
  sea: { latitude: 52.9304, longitude: 1.3021, city: 'Gull Bay', region: 'Northcoast' },
  grandma: { latitude: 52.6309, longitude: -1.1397, city: 'Hopperton', region: 'Westshire' },
}

/**
 * The ground is returned apart from the sky and hills because callers put it first in front,
 * beneath the people, and not in back. It starts 30 below the line given to the hills: a horizon
 * of 520 puts the ground at 550.
 */
const outside = (frame: Frame, season: Season, light: Sky, horizon = 560) => ({
  back: sky(frame, light) + hills(frame, season, horizon),
  floor: ground(frame, season, horizon + 30),
})

/** Mia in the open air with something to show. */
const inTheOpen = (
  season: Season,
  light: Sky,
  outfit: Outfit,
  look: Look,
  thing: string,
  shape: Photo['shape'] = 'wide',
) =>
  photo(shape, (frame) => {
    // The horizon is a share of the height, so one scene serves wide, tall and square pictures. A
    // height of 1000 gives hills at 550 and ground at 580, and a height of 1333 gives about 733
    // and 763.
    const { back, floor } = outside(frame, season, light, frame.height * 0.55)
    // Only the middle and the base line follow the frame. The thing keeps a fixed distance from
    // Mia, 250 to the right of her and 660 above her base line, so the two stay together in any
    // shape. At a height of 1000 her base line is 950 and the thing sits at 290.
    const middle = frame.width / 2
    return {
      back,
      front: `${floor}${miaStands(middle - 60, frame.height * 0.95, 4.9, outfit, 'wave', look)}${emoji(thing, middle + 190, frame.height * 0.95 - 660, 200, { turn: 10 })}`,
    }
  })

/**
 * Mia sits in a room with one object beside her. The shadow is drawn after her and before the
 * object, so the object covers its own shadow. Wall, clothes, look and object are what tell these
 * pictures apart, and the shape only has to be named when it is not wide.
 */
const indoors = (wall: string, outfit: Outfit, look: Look, thing: string, shape: Photo['shape'] = 'wide') =>
  photo(shape, (frame) => {
    // In a frame 1000 wide the middle is 500 and the object is centred at 830. With its size of
    // 260 it reaches to about 960, so there is little room to move it further right in tall and
    // square pictures.
    const middle = frame.width / 2
    return {
      back: room(frame, { wall, window: 'noon' }, frame.height * 0.62),
      front: `${miaSits(middle - 90, frame.height * 0.93, 5, outfit, 'front', look)}${shadow(middle + 330, frame.height * 0.92, 130)}${emoji(thing, middle + 330, frame.height * 0.92 - 110, 260)}`,
    }
  })

/** What people take pictures of so as not to forget it. */
const onTheTable = (things: string[], cloth = '#e3b98c', shape: Photo['shape'] = 'square') =>
  photo(shape, (frame) => ({
    depth: 0,
    back: blanket(frame, cloth, 'plain'),
    front: things
      .map((thing, i) => {
        // Each row holds x and y as shares of the frame and then a size in drawing units. The
        // first thing is the large one near the middle, and the next two are small ones towards
        // opposite corners. There are three rows, so a list may hold at most three names: a fourth
        // would find no row and throw when the picture is drawn, and the cast keeps the type
        // checker from noticing. Fewer names simply leave spots empty.
        const [x, y, size] = [
          [0.47, 0.47, 540],
          [0.83, 0.24, 230],
          [0.17, 0.82, 220],
        ][i] as [number, number, number]
        // The shadow is moved 12 right and 26 down, and its radii follow the size. In a square of
        // 1000 the first thing sits at 470, 470 with its shadow at 482, 496. The turns come out as
        // -6, 8 and 22, so that no two things lie at the same angle. Each shadow is drawn just
        // before its own thing and may therefore fall on an earlier one.
        return `${shadow(x * frame.width + 12, y * frame.height + 26, size * 0.52, size * 0.46)}${emoji(thing, x * frame.width, y * frame.height, size, { turn: i * 14 - 6 })}`
      })
      .join(''),
  }))

/**
 * Paper, shadow and words share one rotated group, so the writing tilts with the sheet. Lines
 * start at 320 and are 165 apart, which puts the five lines of the shopping list at 320, 485, 650,
 * 815 and 980. The sheet ends at 1130, so a sixth line at 1145 would miss it. The x of 490 is the
 * middle of the sheet, and these numbers all expect the tall shape.
 */
const note = (lines: string[], paper = '#fff7c9') =>
  photo('tall', (frame) => ({
    depth: 0,
    back: blanket(frame, '#cfd6e6', 'plain'),
    front: `<g transform="rotate(-3 500 660)"><rect x="170" y="190" width="680" height="960" fill="#2a1140" opacity=".18"/><rect x="150" y="170" width="680" height="960" fill="${paper}"/>
      ${lines.map((line, i) => lettering(line, 490, 320 + i * 165, 74, '#3f3a6b', 1.7)).join('')}</g>`,
  }))

/**
 * Pose and mood take their types from cat itself, so they stay in step when cat changes. The mood
 * may be undefined, as in the sleeping pictures. The size scales the cat and its shadow together:
 * 4.6 gives a shadow of 322, and 7 gives 490. The pair 'cat-asleep' and 'cat-asleep-2' differ only
 * in size, 5 and 6, as if the second were taken from closer.
 */
const catAt = (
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
 * People are spread evenly for any number of them, with equal margins left and right. Two stand at
 * 0.3 and 0.7 of the width, from 0.75 / 2.5 and 1.75 / 2.5, and four stand at about 0.17, 0.39,
 * 0.61 and 0.83. An empty list gives a landscape with nobody in it.
 */
const together = (people: Parameters<typeof grown>[0][], light: Sky) =>
  photo('wide', (frame) => {
    // The season and the horizon are fixed here, and only the light is the caller's choice. A
    // plain 520 is enough because this builder makes nothing but wide pictures.
    const { back, floor } = outside(frame, 'summer', light, 520)
    // The ground has to come before the people or it would cover them. Turn is written after the
    // spread, so the alternating 5 and -5 replace any turn that a person brings along. People
    // later in the list are drawn over their neighbours where they touch.
    return {
      mood: 'warm',
      back,
      front: `${floor}${people.map((person, i) => at(frame.width * ((i + 0.75) / (people.length + 0.5)), 1010, 3.6, grown({ ...person, turn: i % 2 ? -5 : 5 }))).join('')}`,
    }
  })

/**
 * Sea and sand meet at 0.6 of the height, and that share is written twice, so both have to change
 * together. At a height of 1000 the water runs from 420 to 600. Any light other than 'noon' makes
 * the mood warm. The content is drawn after the sand and therefore lies on top of it, and an empty
 * string, as in 'sea-sunset-2', leaves the beach bare. Callers place things with fixed numbers, so
 * changing an entry's shape means placing its content anew.
 */
const atTheSea = (light: Sky, shape: Photo['shape'], content: (frame: Frame) => string) =>
  photo(shape, (frame) => ({
    mood: light === 'noon' ? 'plain' : 'warm',
    back: sky(frame, light) + sea(frame, frame.height * 0.42, frame.height * 0.6, light),
    front: sandGrains(frame, frame.height * 0.6) + content(frame),
  }))

/**
 * Several entries hold this same object, so it must not be changed in place. An entry that needs a
 * variation writes its own look, as 'sock-hat-3' does.
 */
const laugh: Look = { mouth: 'laugh' }
/**
 * The mouth is the same as in laugh and only the eyes differ. That is the whole difference between
 * the drawings of 'sock-hat' and 'sock-hat-2', which makes them near duplicates on purpose-built
 * equal settings.
 */
const glad: Look = { mouth: 'laugh', eyes: 'happy' }

/** What the sample phone has in its photo library, most of it not on any Timeline yet. */
export const phonePhotos: Record<string, Shot & { photo: Photo }> = {
  breakfast: { day: 0, hour: 0.4, place: 'home', photo: onTheTable(['pancakes', 'hot-beverage', 'blueberries']) },
  'sock-hat': {
    day: 1,
    hour: 17.4,
    place: 'home',
    orientation: 6,
    albums: ['Favourites'],
    photo: indoors('#d6e4f2', { ...clothes.stars, hat: 'wool' }, laugh, 'socks', 'tall'),
  },
  'sock-hat-2': {
    day: 1,
    hour: 17.41,
    place: 'home',
    orientation: 6,
    photo: indoors('#d6e4f2', { ...clothes.stars, hat: 'wool' }, glad, 'socks', 'tall'),
  },
  'sock-hat-3': {
    day: 1,
    hour: 17.42,
    place: 'home',
    orientation: 6,
    photo: indoors('#d6e4f2', { ...clothes.stars, hat: 'wool' }, { mouth: 'tongue', turn: 8 }, 'socks', 'tall'),
  },
  'cat-stare': {
    day: 2,
    hour: 8.1,
    place: 'home',
    albums: ['Biscuit'],
    photo: catAt('sit', 'pouting-cat', '#f0dfd0', 5.4),
  },
  'shopping-list': { day: 3, hour: 12.3, photo: note(['MILK', 'BREAD', 'MILK', 'GLUE', 'MILK']) },
  dinosaur: {
    day: 4,
    hour: 16.2,
    place: 'home',
    albums: ['Favourites'],
    photo: indoors('#d9ead3', clothes.dungarees, laugh, 't-rex'),
  },
  'parking-level': { day: 5, hour: 10.5, photo: note(['LEVEL 3', 'ROW B', 'RED CAR'], '#ffffff') },
  'drum-solo': { day: 6, hour: 18.1, place: 'home', photo: indoors('#fbd9c0', clothes.lemon, glad, 'drum') },
  'tired-bear': {
    day: 8,
    hour: 20.2,
    place: 'home',
    photo: onTheTable(['teddy-bear', 'adhesive-bandage', 'red-heart'], '#c9d6f0'),
  },
  'cat-box-again': {
    day: 9,
    hour: 13.5,
    place: 'home',
    albums: ['Biscuit'],
    photo: catAt('loaf', 'cat-with-wry-smile', '#dfe6f5', 4.8, 'wide'),
  },
  'grandma-soup': {
    day: 11,
    hour: 12.9,
    place: 'grandma',
    albums: ['From Grandma'],
    photo: onTheTable(['pot-of-food', 'bread', 'spoon'], '#f2d2cf', 'wide'),
  },
  'grandma-and-mia': {
    day: 11,
    hour: 15.2,
    place: 'grandma',
    albums: ['From Grandma', 'Favourites'],
    orientation: 8,
    photo: photo('tall', (frame) => ({
      back: room(frame, { wall: '#f1dfc0', pattern: 'stripes', window: 'noon' }, 1050),
      front: `${at(590, 1350, 4.8, grown({ ...grandmother, turn: -6 }))}${at(270, 1350, 4.6, child('girl-light', 'sit', clothes.dress, 'down', { eyes: 'happy', turn: 9 }))}`,
    })),
  },
  puzzle: {
    day: 13,
    hour: 16.8,
    place: 'home',
    photo: indoors('#e6dcf5', clothes.fox, { mouth: 'oh' }, 'puzzle-piece'),
  },
  'dinner-for-two': { day: 15, hour: 21.3, photo: onTheTable(['spaghetti', 'wine-glass', 'candle'], '#8c5a60') },
  'uncle-guitar': {
    day: 16,
    hour: 19.4,
    place: 'home',
    photo: photo('wide', (frame) => ({
      mood: 'warm',
      back: room(frame, { wall: '#e7cdb8', window: 'night' }, 700),
      front: `${at(650, 1010, 4, grown({ ...uncle, turn: -4 }))}${emoji('guitar', 700, 800, 560, { turn: 24 })}`,
    })),
  },
  'rash-for-doctor': { day: 18, hour: 9.4, photo: onTheTable(['thermometer', 'pill', 'glass-of-milk'], '#e3e9ee') },
  'cat-asleep': {
    day: 19,
    hour: 14.6,
    place: 'home',
    albums: ['Biscuit', 'Favourites'],
    photo: catAt('sleep', undefined, '#d8d5ef', 5, 'wide'),
  },
  'cat-asleep-2': {
    day: 19,
    hour: 14.61,
    place: 'home',
    albums: ['Biscuit'],
    photo: catAt('sleep', undefined, '#d8d5ef', 6, 'wide'),
  },
  'wrong-way-round': {
    day: 22,
    hour: 11.1,
    place: 'home',
    orientation: 3,
    photo: indoors('#ffe3d1', clothes.strawberry, { mouth: 'tongue' }, 'potted-plant'),
  },
  'library-day': { day: 25, hour: 15.5, photo: indoors('#cfe0d6', clothes.dress, { mouth: 'oh' }, 'books') },
  'crayon-box': {
    day: 29,
    hour: 10.3,
    place: 'home',
    photo: onTheTable(['artist-palette', 'crayon', 'pencil'], '#fff3d6', 'wide'),
  },
  'two-friends': {
    day: 33,
    hour: 16.1,
    place: 'home',
    albums: ['Favourites'],
    photo: photo('wide', (frame) => ({
      back: room(frame, { wall: '#cfe3ee', pattern: 'clouds' }, 640),
      front: `${miaStands(480, 950, 5, clothes.dungarees, 'up', glad)}${friendStands('boy-medium-dark', 860, 950, 5.1, { colour: '#6ecbb8', legs: '#4b5d8a', shoes: '#ffd54d' }, 'wave')}`,
    })),
  },
  'new-haircut': {
    day: 40,
    hour: 17.7,
    place: 'home',
    photo: photo('square', (frame) => ({
      depth: 10,
      back: room(frame, { wall: '#e9efd9' }, 800),
      front: at(500, 1050, 5.6, grown({ ...father, turn: 6 })),
    })),
  },
  'moon-attempt': {
    day: 47,
    hour: 22.4,
    photo: photo('wide', (frame) => ({
      mood: 'dark',
      depth: 1,
      back: plane('M0 0H1333V1000H0z', ['#10122b', '#23264d']),
      front: `<circle cx="${frame.width * 0.6}" cy="380" r="26" fill="#fff6da"/><circle cx="${frame.width * 0.6}" cy="380" r="170" fill="url(#glow)" opacity=".5"/>`,
    })),
  },
  'cake-test': {
    day: 52,
    hour: 15.4,
    place: 'grandma',
    albums: ['From Grandma'],
    photo: onTheTable(['shortcake', 'teacup-without-handle', 'strawberry'], '#d7e5da'),
  },
  'shoe-size': { day: 58, hour: 11.2, photo: note(['SIZE 23', 'NOT 22', 'MIA'], '#e6f3ff') },
  'train-ride': { day: 66, hour: 9.8, photo: indoors('#bfd3e0', clothes.rain, laugh, 'locomotive') },
  'tower-record': {
    day: 71,
    hour: 17,
    place: 'home',
    photo: indoors('#f5e0cf', clothes.pyjamas, { mouth: 'oh' }, 'nesting-dolls', 'square'),
  },
  'cat-judge': {
    day: 75,
    hour: 7.5,
    place: 'home',
    albums: ['Biscuit'],
    photo: catAt('peek', 'weary-cat', '#f6d6e4', 7),
  },
  'old-film': {
    day: 83,
    hour: 19.1,
    albums: ['From Grandma'],
    photo: photo('wide', (frame) => ({
      mood: 'grey',
      pixels: 420,
      back: room(frame, { wall: '#b9b0a4', pattern: 'stripes', floor: '#7d7166' }, 660),
      front: at(660, 1010, 4.2, grown({ head: 'woman-light', colour: '#8a8a92', turn: -4 })),
    })),
  },

  // The sea
  'sea-arrival': {
    day: '07-12',
    hour: 11,
    place: 'sea',
    albums: ['Gull Bay', 'Favourites'],
    photo: atTheSea(
      'noon',
      'wide',
      () =>
        `${miaStands(520, 940, 4.4, { ...clothes.summer, hat: 'sun' }, 'up', laugh)}${emoji('bucket', 860, 860, 170)}`,
    ),
  },
  'sea-panorama': {
    day: '07-12',
    hour: 11.1,
    place: 'sea',
    albums: ['Gull Bay'],
    photo: atTheSea(
      'noon',
      'panorama',
      () =>
        `${miaStands(1400, 900, 1.7, clothes.summer, 'up')}${emoji('beach-with-umbrella', 2200, 760, 300)}${emoji('sailboat', 700, 400, 120)}`,
    ),
  },
  'sea-crab': {
    day: '07-12',
    hour: 14.2,
    place: 'sea',
    albums: ['Gull Bay'],
    photo: atTheSea('noon', 'square', () => `${shadow(500, 830, 220)}${emoji('crab', 500, 720, 440)}`),
  },
  'sea-shells': {
    day: '07-13',
    hour: 10.4,
    place: 'sea',
    albums: ['Gull Bay'],
    photo: onTheTable(['spiral-shell', 'crab', 'rock'], '#ecd3a2', 'wide'),
  },
  'sea-father': {
    day: '07-13',
    hour: 15.1,
    place: 'sea',
    orientation: 6,
    albums: ['Gull Bay'],
    photo: atTheSea('noon', 'tall', () => at(500, 1340, 4.8, grown({ ...father, colour: '#ffffff', turn: 6 }))),
  },
  'sea-sunset': {
    day: '07-13',
    hour: 21.3,
    place: 'sea',
    albums: ['Gull Bay', 'Favourites'],
    photo: atTheSea('sunset', 'wide', () => emoji('sailboat', 860, 400, 130)),
  },
  'sea-sunset-2': {
    day: '07-13',
    hour: 21.32,
    place: 'sea',
    albums: ['Gull Bay'],
    photo: atTheSea('sunset', 'tall', () => ''),
  },
  'sea-ice': {
    day: '07-14',
    hour: 16.3,
    place: 'sea',
    albums: ['Gull Bay'],
    photo: atTheSea(
      'noon',
      'tall',
      () =>
        `${miaStands(470, 1270, 5.6, clothes.summer, 'wave', { mouth: 'tongue' })}${emoji('soft-ice-cream', 720, 560, 250, { turn: 12 })}`,
    ),
  },

  // Through the year
  'garden-hose': {
    day: '06-21',
    hour: 16.4,
    place: 'grandma',
    photo: inTheOpen('summer', 'noon', { ...clothes.summer, hat: 'sun' }, glad, 'water-pistol'),
  },
  'garden-hose-2': {
    day: '06-21',
    hour: 16.41,
    place: 'grandma',
    photo: inTheOpen(
      'summer',
      'noon',
      { ...clothes.summer, hat: 'sun' },
      { mouth: 'oh', eyes: 'closed' },
      'sweat-droplets',
    ),
  },
  picnic: {
    day: '06-07',
    hour: 13.2,
    place: 'park',
    albums: ['Favourites'],
    photo: together([mother, father], 'noon'),
  },
  'all-of-us': {
    day: '08-24',
    hour: 18.6,
    place: 'grandma',
    albums: ['From Grandma', 'Favourites'],
    photo: together([grandmother, mother, father, uncle], 'golden'),
  },
  watermelon: {
    day: '08-03',
    hour: 15.1,
    place: 'park',
    orientation: 6,
    photo: inTheOpen('summer', 'noon', clothes.lemon, laugh, 'watermelon', 'tall'),
  },
  'flower-for-mama': {
    day: '05-11',
    hour: 10.2,
    place: 'park',
    albums: ['Favourites'],
    photo: inTheOpen('spring', 'morning', clothes.dress, { eyes: 'happy' }, 'tulip', 'square'),
  },
  'rain-boots': {
    day: '04-14',
    hour: 15.5,
    place: 'park',
    photo: inTheOpen('spring', 'grey', clothes.rain, laugh, 'umbrella-with-rain-drops'),
  },
  'first-leaf': {
    day: '10-05',
    hour: 16,
    place: 'park',
    photo: inTheOpen('autumn', 'golden', clothes.autumn, { mouth: 'oh' }, 'maple-leaf'),
  },
  chestnuts: { day: '10-11', hour: 17.2, photo: onTheTable(['chestnut', 'fallen-leaf', 'mushroom'], '#c9a06f') },
  'snow-angel': {
    day: '01-18',
    hour: 11.6,
    place: 'park',
    photo: inTheOpen('winter', 'winter', clothes.winter, glad, 'snowflake', 'tall'),
  },
  'christmas-lights': {
    day: '12-20',
    hour: 18.4,
    photo: photo('wide', (frame) => ({
      depth: 8,
      back:
        plane('M0 0H1333V1000H0z', ['#1d1a3b', '#3a2a4f']) +
        lights(frame, ['#ffd58a', '#ff8f7a', '#a5d8ff', '#fff1c9'], 60),
      front: `${miaStands(640, 980, 5, clothes.winter, 'down', { mouth: 'oh' })}${falling(frame, 'snow', 40)}`,
    })),
  },

  // Pictures of screens
  'screen-weather': {
    day: 7,
    hour: 7.1,
    albums: ['Screenshots'],
    photo: photo('tall', () => ({
      depth: 0,
      back: plane('M0 0H1000V1333H0z', ['#4f8fe8', '#9cc7f7']),
      front: `${emoji('sun-behind-rain-cloud', 500, 440, 420)}${lettering('14', 500, 830, 210, '#ffffff', 1.2)}${[0, 1, 2, 3].map((i) => emoji(['cloud', 'sun', 'cloud-with-rain', 'sun'][i] as string, 170 + i * 220, 1130, 130)).join('')}`,
    })),
  },
  'screen-recipe': {
    day: 30,
    hour: 20.7,
    albums: ['Screenshots'],
    photo: photo('tall', () => ({
      depth: 0,
      back: plane('M0 0H1000V1333H0z', ['#ffffff', '#f6f1ec']),
      front: `${emoji('pie', 500, 380, 480)}${lettering('APPLE PIE', 500, 720, 74, '#251934', 1.8)}${Array.from({ length: 7 }, (_, i) => `<rect x="130" y="${850 + i * 58}" width="${i % 3 === 2 ? 460 : 740}" height="20" rx="10" fill="#d9d3de"/>`).join('')}`,
    })),
  },
  'screen-call': {
    day: 12,
    hour: 19.2,
    albums: ['Screenshots', 'From Grandma'],
    photo: photo('tall', (frame) => ({
      depth: 6,
      back: room(frame, { wall: '#ecd9bd', pattern: 'stripes' }, 1000),
      front: `${at(500, 1400, 6.6, grown({ ...grandmother, turn: 10 }))}${soft('M690 70H940V400H690z', '#cfe0ea')}${at(815, 410, 1.7, child('girl-light', 'sit', clothes.lemon, 'up', laugh))}${soft(ellipse(500, 1220, 74), '#e5484d')}`,
    })),
  },
  'table-chaos': {
    day: 10,
    hour: 18.9,
    place: 'home',
    photo: photo('wide', (frame) => ({
      tilt: 6,
      depth: 8,
      back: room(frame, { wall: '#f7e7b8' }, 500),
      front: `${at(666, 1110, 3.7, table(440))}${['pizza', 'glass-of-milk', 'banana', 'cookie', 'egg'].map((thing, i) => emoji(thing, 220 + i * 220, 690 + (i % 2) * 30, 190, { turn: i * 23 })).join('')}${[0, 1, 2].map((i) => ball(330 + i * 260, 800, 34, 12, '#e2502f')).join('')}`,
    })),
  },
}

/**
 * Each film is a still with movers over it, and x, y and lean are formulas in t kept as strings.
 * In 'duck-parade' every follower starts 170 further right, and all move at the same speed, so the
 * line keeps its spacing. In 'ball-roll' lean uses the same sine as x, so the ball turns back as
 * it rolls back. The cat in 'long-lullaby' sways with a period of about 4, which fits three times
 * into 12, so the rounds join without a jump: 7 rounds of 12 seconds make 84.
 */
export const phoneFilms: Record<
  string,
  Shot & { film: Film /** How often it runs through before the file ends. */; rounds?: number }
> = {
  'balloon-gone': {
    day: 14,
    hour: 15.9,
    place: 'park',
    albums: ['Favourites'],
    film: {
      seconds: 7,
      sound: 'giggle',
      still: photo('tall', (frame) => ({
        back: sky(frame, 'noon') + hills(frame, 'summer', 800),
        front: `${ground(frame, 'summer', 830)}${miaStands(420, 1240, 4.6, clothes.dungarees, 'up', { mouth: 'oh' })}`,
      })),
      movers: [
        {
          art: emoji('balloon', 130, 130, 250),
          width: 260,
          height: 260,
          x: '560+46*sin(1.4*t)',
          y: '560-105*t',
          lean: '0.14*sin(1.4*t)',
        },
      ],
    },
  },
  'duck-parade': {
    day: '05-03',
    hour: 11.3,
    place: 'park',
    film: {
      seconds: 8,
      sound: 'pot-drums',
      still: photo('wide', (frame) => ({
        back: sky(frame, 'morning') + hills(frame, 'spring', 500),
        front: ground(frame, 'spring', 530),
      })),
      movers: [0, 1, 2, 3].map((i) => ({
        art: emoji(i ? 'baby-chick' : 'duck', 130, 130, i ? 130 : 240, { flip: !i }),
        width: 260,
        height: 260,
        x: `${1050 + i * 170}-150*t`,
        y: `${560 + (i ? 34 : 0)}-16*abs(sin(${i ? 9 : 5}*t+${i}))`,
      })),
    },
  },
  'long-lullaby': {
    day: 17,
    hour: 20.3,
    place: 'home',
    rounds: 7,
    film: {
      seconds: 12,
      sound: 'lullaby',
      still: photo('wide', (frame) => ({
        mood: 'dark',
        back: room(frame, { wall: '#8f86b8', window: 'night', pattern: 'stars' }, 640),
        front: at(480, 950, 4, child('girl-light', 'sit', clothes.pyjamas, 'front', { eyes: 'closed' })),
      })),
      movers: [
        {
          art: at(160, 230, 2.2, cat('sit', 'grinning-cat-with-smiling-eyes')),
          width: 360,
          height: 300,
          x: '830',
          y: '640-7*sin(1.57*t)',
        },
      ],
    },
  },
  'ball-roll': {
    day: 21,
    hour: 17.3,
    place: 'home',
    film: {
      seconds: 5,
      sound: 'giggle',
      still: photo('wide', (frame) => ({
        back: room(frame, { wall: '#d6e8da', window: 'noon' }, 560),
        front: `${miaSits(300, 930, 4.4, clothes.lemon, 'out', laugh)}${at(1080, 930, 3.2, cat('sit', 'weary-cat'))}`,
      })),
      movers: [
        {
          art: emoji('soccer-ball', 100, 100, 180),
          width: 200,
          height: 200,
          x: '430+430*abs(sin(0.9*t))',
          y: '760',
          lean: '6*abs(sin(0.9*t))',
        },
      ],
    },
  },
}
