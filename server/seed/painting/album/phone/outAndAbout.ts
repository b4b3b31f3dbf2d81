import { emoji } from '../../../../drawing/emoji.ts'
import { falling, lights, plane } from '../../../../drawing/places.ts'
import { at, shadow } from '../../../../drawing/shapes.ts'
import { grown } from '../../people.ts'
import { clothes, father, grandmother, miaStands, mother, type Photo, photo, uncle } from '../photo.ts'

import { atTheSea, glad, inTheOpen, laugh, onTheTable, type Shot, together } from './shot.ts'

/** The sea, the park, and whatever the year brings. */
export const outAndAbout: Record<string, Shot & { photo: Photo }> = {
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
}
