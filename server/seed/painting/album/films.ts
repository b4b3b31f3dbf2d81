/*
 * Describes short animated films as data: a still picture, a length, a sound and a list of movers
 * laid over the still. Each mover is drawn art with its own width and height, and its place and
 * lean are expressions in t kept as text, so nothing is moved here. The passing helper makes two
 * layers one height apart that wrap over twice the height: with height 1000 and speed -150 they
 * start at -1000 and 0. The 100 heights added inside mod keep its input positive while a negative
 * speed pulls it down.
 */
import { emoji } from '../../../drawing/emoji.ts'
import { falling, ground, hills, room, rug, sky } from '../../../drawing/places.ts'
import { randomOf } from '../../../drawing/random.ts'
import { at, limb, shadow } from '../../../drawing/shapes.ts'
import { cat, crib, swing, table, tub } from '../../../drawing/things.ts'
import type { Film, Mover } from '../films.ts'
import { bundle, child, grown, head } from '../people.ts'
import { clothes, father, photo, uncle } from './photo.ts'

/** Snow, petals or bubbles that pass by without an end: what leaves on one side comes in on the other. */
const passing = (
  what: Parameters<typeof falling>[1],
  width: number,
  height: number,
  speed: number,
  count = 40,
): Mover[] =>
  [0, 1].map((turn) => ({
    art: falling({ width, height, random: randomOf(what) }, what, count),
    width,
    height,
    x: '0',
    y: `mod(${speed}*t+${turn * height}+${100 * height},${2 * height})-${height}`,
  }))

/**
 * Stands art on a canvas of its own, centred and 40 above the lower edge, which leaves a shadow
 * some room. With the default 640 by 760 the origin of the art lands on 320, 720, and size scales
 * it from there. The result has no position, so callers spread it and add x and y, which move the
 * whole canvas: a y of 480 puts the origin at 1200 in the picture.
 */
const figure = (art: string, size: number, width = 640, height = 760) => ({
  art: at(width / 2, height - 40, size, art),
  width,
  height,
})

/**
 * Movers that belong together share terms, so change them together. In film-cup the cup and the
 * arm both move by min(t,4.6)*48, which keeps them in touch until 4.6; then the cup stays at x
 * 780.8 and falls, and from 5.1 the arm draws back by up to 90. In film-mobile the step of 1.571
 * is a quarter turn, which spreads four things evenly round an ellipse. In film-dance 6.2 is twice
 * 3.1, which keeps the hops in time with the sway. In film-peekaboo max(0,...) is needed because a
 * negative number has no real power of 0.35.
 */
export const films = {
  'film-mobile': {
    seconds: 12,
    sound: 'lullaby',
    still: photo('wide', (frame) => ({
      mood: 'warm',
      back: room(frame, { wall: '#dfe2f7', pattern: 'clouds', window: 'golden' }, 700),
      front: at(650, 960, 3.4, crib(at(-80, -78, 0.8, bundle('#ffe1e8', {}), -86))),
    })),
    movers: ['star', 'crescent-moon', 'cloud', 'red-heart'].map((thing, i) => ({
      art: limb('M80 -200V70', 3, '#ffffff') + emoji(thing, 80, 130, 110),
      width: 160,
      height: 200,
      x: `590+230*sin(0.9*t+${(i * 1.571).toFixed(2)})`,
      y: `60+22*cos(0.9*t+${(i * 1.571).toFixed(2)})`,
    })),
  },
  'film-first-steps': {
    seconds: 6,
    sound: 'giggle',
    still: photo('tall', (frame) => ({
      mood: 'warm',
      back: room(frame, { wall: '#f2dcc4', window: 'noon' }, 760),
      front: `${rug(500, 1180, 480, '#8fb8dd')}${at(900, 1260, 3.6, grown({ ...father, turn: -12 }))}`,
    })),
    movers: [
      {
        ...figure(
          shadow(0, -4, 44) +
            child('baby-light', 'stand', { ...clothes.strawberry, legs: '#7f9ae0', shoes: '#ffffff' }, 'out', {
              mouth: 'laugh',
            }),
          4.2,
        ),
        x: '-130+62*t',
        y: '480-14*abs(sin(5*t))',
        lean: '0.09*sin(5*t)',
      },
    ],
  },
  'film-bubbles': {
    seconds: 7,
    sound: 'giggle',
    still: photo('wide', (frame) => ({
      back: room(frame, { wall: '#bfe3ea', floor: '#eef3f5', pattern: 'dots' }, 650),
      front: at(
        650,
        940,
        3.3,
        tub(child('girl-light', 'sit', { colour: '#f6cdbb' }, 'up', { mouth: 'laugh', eyes: 'happy' })),
      ),
    })),
    movers: passing('bubbles', 1333, 1000, -150),
  },
  'film-swing': {
    seconds: 8,
    sound: 'giggle',
    still: photo('tall', (frame) => ({
      back: sky(frame, 'noon') + hills(frame, 'summer', 880),
      front: ground(frame, 'summer', 910),
    })),
    movers: [
      {
        art: at(
          350,
          1000,
          4.2,
          swing(child('girl-light', 'sit', clothes.lemon, 'up', { mouth: 'laugh', eyes: 'happy' }), 260),
        ),
        width: 700,
        height: 1080,
        x: '150+130*sin(2.1*t)',
        y: '-30-56*pow(sin(2.1*t),2)',
        lean: '-0.12*sin(2.1*t)',
      },
    ],
  },
  'film-snow': {
    seconds: 7,
    sound: 'giggle',
    still: photo('wide', (frame) => ({
      mood: 'cool',
      back: sky(frame, 'winter') + hills(frame, 'winter', 520),
      front: `${ground(frame, 'winter', 550)}${shadow(970, 900, 190)}${emoji('snowman-without-snow', 970, 690, 500)}`,
    })),
    movers: [
      {
        ...figure(shadow(0, -4, 44) + child('girl-light', 'stand', clothes.winter, 'up', { mouth: 'laugh' }), 4),
        x: '140',
        y: '200-46*abs(sin(4*t))',
        lean: '0.05*sin(4*t)',
      },
      ...passing('snow', 1333, 1000, 170, 70),
    ],
  },
  'film-cup': {
    seconds: 7,
    sound: 'purring',
    still: photo('wide', (frame) => ({
      back: room(frame, { wall: '#e9e1d2', window: 'morning' }, 600),
      front: at(420, 1000, 3.7, table(280)),
    })),
    movers: [
      {
        art: emoji('teacup-without-handle', 90, 90, 170),
        width: 180,
        height: 180,
        x: '560+min(t,4.6)*48',
        y: '500+if(gt(t,4.6),1500*pow(t-4.6,2),0)',
        lean: 'if(gt(t,4.6),2*(t-4.6),0)',
      },
      {
        art: limb('M30 40H400', 52, '#fbb53c'),
        width: 440,
        height: 80,
        x: '165+min(t,4.6)*48-if(gt(t,5.1),90*min(t-5.1,1),0)',
        y: '575',
      },
      { art: at(220, 500, 3.3, cat('sit', 'cat-with-wry-smile')), width: 500, height: 520, x: '70', y: '160' },
    ],
  },
  'film-dance': {
    seconds: 9,
    sound: 'pot-drums',
    still: photo('wide', (frame) => ({
      back: room(frame, { wall: '#fbd9c0', floor: '#dfe4ea', window: 'golden' }, 600),
      front: rug(666, 880, 520, '#c3aef5'),
    })),
    movers: [
      { ...figure(grown(uncle), 3.4), x: '560+50*sin(3.1*t)', y: '250-30*abs(sin(6.2*t))', lean: '0.1*sin(3.1*t)' },
      {
        ...figure(child('girl-light', 'stand', clothes.dress, 'up', { mouth: 'laugh' }), 4),
        x: '130+70*sin(3.1*t)',
        y: '210-70*abs(sin(6.2*t))',
        lean: '-0.1*sin(3.1*t)',
      },
    ],
  },
  'film-peekaboo': {
    seconds: 5,
    sound: 'giggle',
    still: photo('square', (frame) => ({
      depth: 8,
      back: room(frame, { wall: '#d8e3fa', pattern: 'stars' }, 860),
      front: '',
    })),
    movers: [
      {
        art: head('baby-light', 300, 300, 560, { mouth: 'laugh', eyes: 'happy' }),
        width: 600,
        height: 600,
        x: '200',
        y: '470-330*pow(max(0,sin(1.9*t)),0.35)',
      },
      {
        art: '<rect width="1000" height="420" rx="30" fill="#ff9fb0"/><path d="M0 60H1000M0 130H1000M0 200H1000M0 270H1000" stroke="#fff" stroke-width="14" opacity=".5"/>',
        width: 1000,
        height: 420,
        x: '0',
        y: '650',
      },
    ],
  },
} satisfies Record<string, Film>
