/*
 * Draws a series of SVG scenes and keeps them under short names. Each entry hands photo a shape
 * and a function, and that function returns the layers back and front as SVG strings, with
 * settings such as mood, depth or tilt where the scene wants them. Positions are plain numbers
 * chosen for the entry's shape, so a new shape needs new numbers. Inside a layer the pieces are
 * joined in painting order, and later ones cover earlier ones. The closing satisfies checks the
 * entries as Photo values while the exact names stay known to the type checker.
 */
import { emoji } from '../../../drawing/emoji.ts'
import { blanket, lights, plane, room } from '../../../drawing/places.ts'
import { at, ball, ellipse, limb, shadow, soft } from '../../../drawing/shapes.ts'
import { cat, crib, lettering } from '../../../drawing/things.ts'
import { child, grown } from '../people.ts'
import { father, grandmother, miaStands, mother, type Photo, photo, uncle } from './photo.ts'

/** Everybody waits for somebody the size of a fruit. */
export const peanut = {
  ultrasound: photo('wide', ({ random }) => {
    // The 900 flecks are joined into one string before the scene is returned, so that back can
    // take them as a single piece. Without the join, the template would put a comma between them.
    const speckles = Array.from({ length: 900 }, () => {
      // The angle is in radians, about 41 degrees to either side, and the distance runs from 108
      // to 900. Even steps in distance crowd the flecks near the tip, because the fan is narrow
      // there.
      const [turn, far] = [random.between(-0.72, 0.72), random.between(0.12, 1) * 900]
      // Sine gives x and cosine gives y, so angle 0 points straight down from 666, 60. An angle of
      // 0.72 at distance 900 lands near 1259, 737, close to the right corner of the grey fan at
      // 1272, 760.
      return `<ellipse cx="${666 + Math.sin(turn) * far}" cy="${60 + Math.cos(turn) * far}" rx="${random.between(3, 11)}" ry="${random.between(2, 5)}" fill="#fff" opacity="${random.between(0.03, 0.3)}"/>`
    }).join('')
    // The dark sheet comes first in back, then the fan, then the flecks, since any other order
    // would hide something. The group in front is slightly see-through, and the lettering stands
    // outside it to keep its full strength.
    return {
      mood: 'grey',
      depth: 2,
      back: `${plane('M0 0H1333V1000H0z', ['#0a0a0d', '#050507'])}${plane('M666 40L60 760Q666 1120 1272 760z', ['#3b3b42', '#75757d', '#2c2c33'])}${speckles}`,
      front: `<g opacity=".93">${plane(ellipse(660, 590, 330, 200), ['#0b0b10', '#17171d'])}${ball(540, 560, 108, 100, '#d9d9de')}${soft('M600 600Q700 500 850 560Q930 630 840 690Q700 730 610 670z', '#c9c9cf')}
        ${limb('M650 590Q690 520 640 500M840 640Q900 600 890 560', 26, '#d5d5da')}${limb('M452 560Q436 556 440 572', 15, '#e6e6ea')}</g>${lettering('HELLO', 1120, 90, 44, '#fff', 1.6)}`,
    }
  }),
  'tiny-socks': photo('square', (frame) => ({
    depth: 0,
    back: blanket(frame, '#dcefe4', 'knit'),
    front: `${shadow(500, 560, 300, 190)}${emoji('socks', 500, 500, 520, { turn: -8 })}${emoji('peanuts', 820, 820, 190)}${emoji('white-heart', 170, 190, 110, { turn: -14 })}`,
  })),
  'bump-portrait': photo('tall', (frame) => ({
    mood: 'warm',
    back: room(frame, { wall: '#f0dbca', window: 'golden' }, 1000) + lights(frame, ['#ffe3b0'], 8),
    front: emoji('pregnant-woman-light', 500, 860, 1160),
  })),
  'bump-inspection': photo('wide', (frame) => ({
    back: room(frame, { wall: '#d8e6ef', pattern: 'dots' }, 740),
    front: `${emoji('pregnant-woman-light', 870, 590, 980, { flip: true })}${at(400, 1060, 5, child('girl-light', 'stand', { colour: '#ffffff', legs: '#8fd3c8' }, 'out', { mouth: 'oh', turn: 9 }))}${emoji('stethoscope', 610, 770, 170)}`,
  })),
  'crib-assembly': photo('wide', (frame) => ({
    tilt: -2,
    back: room(frame, { wall: '#cfe4df', window: 'noon' }, 610),
    front: `${at(850, 900, 2.5, crib(''), -7)}${at(300, 1010, 3.4, grown({ ...father, turn: -9 }))}${emoji('hammer', 560, 860, 150)}${emoji('screwdriver', 1130, 900, 150)}${emoji('nut-and-bolt', 690, 930, 90)}${at(1160, 730, 1.7, cat('sit', 'cat-with-wry-smile'))}`,
  })),
  'paint-day': photo('tall', (frame) => ({
    back: `${room(frame, { wall: '#f6f0e6' }, 950)}${soft('M-10 -10H1010V430Q800 360 620 470Q380 580 -10 440z', '#a9dcc8')}`,
    front: `${at(660, 1340, 4.3, grown({ ...mother, turn: 6 }))}${miaStands(250, 1270, 3.7, { colour: '#ffffff', legs: '#7f9ae0' }, 'up', { mouth: 'laugh' })}${emoji('paintbrush', 470, 620, 210, { turn: 10 })}${ball(230, 900, 20, 16, '#7cc9ab')}${ball(710, 770, 24, 17, '#7cc9ab')}${emoji('bucket', 850, 1240, 180)}`,
  })),
  'name-list': photo('square', (frame) => ({
    depth: 0,
    back: blanket(frame, '#e0bd94', 'plain'),
    front: `<g transform="rotate(3 500 500)"><rect x="215" y="110" width="590" height="790" fill="#2a1140" opacity=".18"/><rect x="200" y="95" width="590" height="790" fill="#fffdf2"/>
      ${['EMMA', 'LEO', 'ALMA', 'TEO', 'PEPPER'].map((name, i) => `${lettering(name, 500, 210 + i * 132, 62, '#4a5fa8', 1.6)}${i === 2 ? '' : `<path d="M330 ${216 + i * 132}l340 -14" stroke="#e8556d" stroke-width="7" stroke-linecap="round"/>`}`).join('')}</g>${emoji('pencil', 850, 790, 210)}${emoji('paw-prints', 160, 850, 150)}`,
  })),
  'waiting-team': photo('wide', (frame) => ({
    mood: 'warm',
    back: room(frame, { wall: '#f3dcd2', window: 'noon' }, 850),
    front: `${[
      { ...grandmother, turn: 4 },
      { ...mother, turn: -3 },
      { ...father, turn: 3 },
      { ...uncle, turn: -6 },
    ]
      .map((person, i) => at(200 + i * 310, 1010, 2.9, grown(person)))
      .join('')}${at(660, 1210, 2.9, child('girl-light', 'stand', { colour: '#ffe39a' }, 'up', { mouth: 'laugh' }))}`,
  })),
} satisfies Record<string, Photo>
