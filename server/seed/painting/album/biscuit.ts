import { emoji } from '../../../drawing/emoji.ts'
import { blanket, plane, room, rug } from '../../../drawing/places.ts'
import { at, ball, ellipse, limb, shadow, soft } from '../../../drawing/shapes.ts'
import { cardboard, cat, crib, cushion, sofa, table } from '../../../drawing/things.ts'
import { bundle, cradling } from '../people.ts'
import { father, miaSits, type Photo, photo } from './photo.ts'

/** The cat, who was here first. */
export const biscuit = {
  'cat-portrait': photo('square', (frame) => ({
    mood: 'warm',
    depth: 10,
    back: room(frame, { wall: '#cfe3dc', window: 'golden' }, 860),
    front: at(480, 1010, 6, cat('sit')),
  })),
  'cat-loaf': photo('wide', (frame) => ({
    back: room(frame, { wall: '#f1dfe8', window: 'noon' }, 420),
    front: `${rug(666, 820, 580, '#8fb8dd')}${shadow(660, 860, 420, 50)}${at(650, 870, 6, cat('loaf'))}`,
  })),
  'cat-box': photo('wide', (frame) => ({
    back: room(frame, { wall: '#dfe6f5', pattern: 'stripes' }, 560),
    front: at(650, 920, 4.6, cardboard(at(0, -78, 1.5, cat('peek', 'cat-with-wry-smile')))),
  })),
  'cat-laptop': photo('wide', (frame) => ({
    tilt: -4,
    back: room(frame, { wall: '#e9e1d2', window: 'morning' }, 560),
    front: `${at(666, 1090, 3.7, table(440))}${emoji('laptop', 520, 600, 420)}${at(730, 730, 3.4, cat('loaf', 'pouting-cat'))}${emoji('hot-beverage', 1120, 670, 160)}`,
  })),
  'cat-window': photo('tall', (_frame) => ({
    depth: 7,
    back: `${plane('M0 0H1000V1333H0z', ['#4f9fe0', '#a9dcf5', '#b9dba0'])}${[150, 420, 800].map((x) => emoji('deciduous-tree', x, 800, 380)).join('')}${emoji('bird', 690, 380, 150)}`,
    front: `<path d="M0 0H1000V1333H0zM70 70V1040H930V70z" fill="#f4ede6" fill-rule="evenodd"/>${soft('M-10 1040H1010V1120H-10z', '#fffaf4')}${at(420, 1100, 4.4, cat('sit', 'weary-cat'))}${emoji('potted-plant', 840, 920, 290)}`,
  })),
  'cat-crib': photo('wide', (frame) => ({
    back: room(frame, { wall: '#f8e3cf', pattern: 'clouds' }, 690),
    front: at(650, 950, 3.6, crib(at(0, -52, 1.15, cat('sleep')))),
  })),
  'cat-yarn': photo('wide', (frame) => ({
    back: room(frame, { wall: '#d6e8da' }, 430),
    front: `${shadow(440, 890, 190)}${at(420, 900, 4, cat('sit', 'smiling-cat-with-heart-eyes'))}${shadow(930, 880, 170)}${emoji('yarn', 930, 760, 330)}${limb('M790 880Q640 960 560 880Q480 800 620 760', 13, '#2f7de0')}`,
  })),
  'cat-hat': photo('square', (frame) => ({
    mood: 'flash',
    back: room(frame, { wall: '#f6d6e4', pattern: 'dots' }, 800),
    front: `${at(480, 1030, 5.4, `${cat('sit', 'pouting-cat')}${soft('M-15 -124L2 -166L17 -125Q0 -118 -15 -124z', '#7c6cf0')}${ball(2, -166, 6, 6, '#ffd54d')}`)}`,
  })),
  'cat-sofa': photo('wide', (frame) => ({
    mood: 'faded',
    back: room(frame, { wall: '#d9c9b4', pattern: 'stripes' }, 700),
    front: `${at(650, 960, 2.9, sofa('#6f9c94'))}${at(650, 790, 2.6, cat('sleep'))}`,
  })),
  'cat-vet': photo('tall', (frame) => ({
    mood: 'cool',
    back: room(frame, { wall: '#d9ecef', floor: '#e8eef2' }, 900),
    front: `${at(500, 1330, 5, cat('sit', 'crying-cat'))}<path d="${ellipse(500, 900, 330, 300)}M290 900A210 190 0 1 0 710 900A210 190 0 1 0 290 900" fill="#fff" opacity=".62" fill-rule="evenodd"/>`,
  })),
  'cat-father': photo('tall', (frame) => ({
    back: room(frame, { wall: '#e2e7d3', window: 'noon' }, 1100),
    front: `${at(500, 1340, 5, cradling({ ...father, turn: 8 }, at(0, 10, 0.01, bundle('#fff'))))}${at(440, 1190, 3.1, cat('loaf', 'grinning-cat-with-smiling-eyes'))}`,
  })),
  'cat-tower': photo('tall', (frame) => ({
    back: room(frame, { wall: '#d8d5ef', pattern: 'stars' }, 960),
    front: `${['#ffc145', '#8aa9f5', '#ff8fa3'].map((colour, i) => at(500 + (i % 2 ? 24 : -20), 1270 - i * 150, 5.2 - i * 0.4, cushion(colour))).join('')}${at(490, 800, 3.4, cat('sit', 'cat-with-wry-smile'))}`,
  })),
  'cat-and-mia': photo('wide', (frame) => ({
    mood: 'warm',
    back: room(frame, { wall: '#f3dcc6', window: 'golden' }, 560),
    front: `${rug(666, 880, 570, '#c3aef5')}${miaSits(470, 920, 4.6, { colour: '#ffb84d', legs: '#5b8def', shoes: '#ffffff', motif: 'paw-prints' }, 'front', { eyes: 'happy', turn: 8 })}${shadow(890, 910, 170)}${at(880, 920, 4.1, cat('sit', 'grinning-cat-with-smiling-eyes'))}`,
  })),
  'cat-night': photo('wide', (frame) => ({
    mood: 'dark',
    depth: 1,
    back: plane('M0 0H1333V1000H0z', ['#15132a', '#0c0b1c']) + blanket(frame, 'transparent', 'plain'),
    front: `${[560, 760].map((x) => `<ellipse cx="${x}" cy="520" rx="62" ry="56" fill="#ffe36b"/><ellipse cx="${x}" cy="520" rx="15" ry="50" fill="#14121f"/><circle cx="${x}" cy="520" r="170" fill="url(#glow)" opacity=".3"/>`).join('')}`,
  })),
} satisfies Record<string, Photo>
