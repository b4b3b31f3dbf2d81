/*
 * Four short moving pictures for the phone, each a still photo with sprites moved over it. The
 * still is a callback that is drawn once a frame is handed in, while the movers carry their art
 * ready-made and their position as text formulas in t. Values in a template, such as the duck's
 * place in the row, are written into the formula when the module loads.
 */
import { emoji } from '../../../../drawing/emoji.ts'
import { ground, hills, room, sky } from '../../../../drawing/places.ts'
import { at } from '../../../../drawing/shapes.ts'
import { cat } from '../../../../drawing/things.ts'
import type { Film } from '../../films.ts'
import { child } from '../../people.ts'
import { clothes, miaSits, miaStands, photo } from '../photo.ts'

import { laugh, type Shot } from './shot.ts'

/**
 * The parade spaces its birds 170 apart from x 1050, so the last two chicks start at 1390 and
 * 1560, beyond the 1333 width, and walk in later. The cat's bob in the lullaby repeats about every
 * 4 of t, three times in 12, so its seven rounds, 84 seconds, join without a jump. The rolling
 * ball uses the same abs(sin(0.9*t)) for x and lean: it travels between 430 and 860 and turns back
 * as it returns. Change one and the ball slides.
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
