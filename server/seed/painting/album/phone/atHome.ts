import { emoji } from '../../../../drawing/emoji.ts'
import { plane, room } from '../../../../drawing/places.ts'
import { at, ball, ellipse, soft } from '../../../../drawing/shapes.ts'
import { lettering, table } from '../../../../drawing/things.ts'
import { child, grown } from '../../people.ts'
import { clothes, father, friendStands, grandmother, miaStands, type Photo, photo, uncle } from '../photo.ts'

import { catAt, glad, indoors, laugh, note, onTheTable, type Shot } from './shot.ts'

/** What is on the phone of somebody who lives with a child and a cat. */
export const atHome: Record<string, Shot & { photo: Photo }> = {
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
