/*
 * Draws a set of photo scenes as SVG markup. Each entry gives photo a shape and a function that
 * receives the frame and returns a back, a front and, for some, a mood, a depth or a tilt. The
 * markup is put together as plain strings, and SVG paints in order, so whatever comes later in a
 * front covers what comes before: tables follow the people who sit behind them, and confetti is
 * joined on last. Coordinates are picture units, with full backdrops drawn 1333 by 1000 for wide
 * and 1000 by 1000 for square, while art nested inside at uses small coordinates around its own
 * origin.
 */
import { emoji } from '../../../drawing/emoji.ts'
import { blanket, bunting, falling, lights, plane, room, rug } from '../../../drawing/places.ts'
import { at, ball, ellipse, limb, shadow, soft } from '../../../drawing/shapes.ts'
import {
  blocks,
  cardboard,
  cat,
  crib,
  cushion,
  highChair,
  lettering,
  sofa,
  table,
  tub,
} from '../../../drawing/things.ts'
import { child, fromBehind, grown, head } from '../people.ts'
import {
  babySits,
  babyStands,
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

/** What a small hand with a thick crayon does to paper, or to a wall. */
const scribble = (colour: string, path: string, width = 12) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" opacity=".88"/>`

/**
 * The y given here lies 70 units below the one passed on to emoji, so a caller can name a place
 * near the foot of the pile: bookPile(850, 1250) draws at y 1180. Size is fixed at 170.
 */
const bookPile = (x: number, y: number) => emoji('books', x, y - 70, 170)

/**
 * The satisfies check holds every entry to Photo yet keeps the exact keys in the type. Repeated
 * parts are worked out from an index. In the ball pit, i = 30 is row 1, column 5: x = 5 * 58 + 29
 * - 20 = 299 and y = 690 + 62 = 752, give or take 10, the 29 being half a step so that odd rows
 * sit in the gaps. The block tower climbs 152 per letter, so the first letter lies lowest, at
 * 1220, and the fifth at 612. The growth chart has 21 marks from 110 to 1110, with every fifth one
 * 84 long instead of 40.
 */
export const toddler = {
  'first-cake': photo('wide', (frame) => ({
    back: room(frame, { wall: '#cfe3dc', pattern: 'dots', window: 'noon' }, 720) + bunting(frame, 30),
    front: `${at(1080, 960, 3.7, grown({ ...father, turn: -5 }))}${at(250, 960, 3.7, grown({ ...mother, turn: 5 }))}
      ${at(660, 900, 4.3, child('baby-light', 'sit', { colour: '#ffe39a', hat: 'party' }, 'up', { mouth: 'tooth' }))}
      ${at(666, 1160, 3.4, table(420, '#e9b27c', '#fff3f5'))}${emoji('birthday-cake', 470, 760, 230)}${falling(frame, 'confetti', 46)}`,
  })),
  'cake-face': photo('square', (frame) => ({
    mood: 'flash',
    depth: 9,
    back: room(frame, { wall: '#fbd5dd', pattern: 'dots' }, 860) + bunting(frame, 20, 60),
    front: `${babySits(500, 1150, 7, { ...clothes.lemon, hat: 'party' }, 'up', { mouth: 'laugh', eyes: 'happy' })}
      ${[
        [360, 690, 60],
        [620, 730, 70],
        [540, 560, 38],
        [420, 770, 44],
        [680, 620, 34],
        [230, 560, 44],
        [800, 590, 50],
      ]
        .map(([x = 0, y = 0, r = 0]) => ball(x, y, r, r * 0.75, '#fff1e6'))
        .join('')}
      ${emoji('strawberry', 610, 700, 70)}`,
  })),
  'first-steps': photo('tall', (frame) => ({
    mood: 'warm',
    back: room(frame, { wall: '#f2dcc4', window: 'golden' }, 760),
    front: `${rug(500, 1190, 480, '#8fb8dd')}${babyStands(410, 1200, 5.2, { ...clothes.strawberry, legs: '#7f9ae0', shoes: '#ffffff' }, 'out', { mouth: 'laugh' })}
      ${limb('M1100 760Q900 760 800 850', 100, '#c96f4f')}${ball(770, 872, 56, 48, '#f6cdbb')}`,
  })),
  'first-shoes': photo('wide', (frame) => ({
    depth: 10,
    back: room(frame, { wall: '#dcd6f0', floor: '#cfa27a' }, 200),
    front: `${[-1, 1]
      .map(
        (
          side,
        ) => `${shadow(640 + side * 190, 800, 220, 60)}${limb(`M${640 + side * 120} -60L${640 + side * 160} 560`, 210, '#7f9ae0')}
      ${soft(ellipse(640 + side * 200, 700, 205, 118), '#ff7c93')}${soft(ellipse(640 + side * 200, 775, 212, 44), '#ffffff')}
      ${limb(`M${640 + side * 130} 640L${640 + side * 260} 640M${640 + side * 140} 690L${640 + side * 280} 690`, 18, '#ffffff')}`,
      )
      .join('')}`,
  })),
  'phone-call': photo('tall', (frame) => ({
    back: room(frame, { wall: '#d5e8d4', pattern: 'stripes' }, 800),
    front: `${babyStands(470, 1240, 5.8, { ...clothes.fox, legs: '#c07a52', shoes: '#fff' }, 'wave', { mouth: 'oh' })}${emoji('telephone-receiver', 735, 560, 210, { turn: 22 })}`,
  })),
  spaghetti: photo('square', (frame) => ({
    depth: 8,
    back: room(frame, { wall: '#ffe3c2', pattern: 'dots' }, 800),
    front: `${at(
      500,
      1380,
      6.6,
      highChair(
        `${child('girl-light', 'sit', { colour: '#ffffff' }, 'up', { mouth: 'laugh', eyes: 'happy' })}
       ${['M-30 -108Q-10 -126 6 -108Q24 -96 34 -108Q42 -90 38 -76', 'M-36 -96Q-44 -76 -34 -62', 'M-10 -118Q10 -104 26 -116'].map((path) => limb(path, 5, '#f6cf6b')).join('')}
       ${ball(-16, -56, 7, 5, '#e2502f')}${ball(18, -60, 9, 6, '#e2502f')}${ball(0, -20, 9, 7, '#e2502f')}`,
        emoji('spaghetti', 32, -108, 50),
      ),
    )}`,
  })),
  'reading-with-grandma': photo('wide', (frame) => ({
    mood: 'warm',
    back: room(frame, { wall: '#ecd9bd', pattern: 'stripes', window: 'golden' }, 700),
    front: `${at(650, 980, 3, sofa('#b0677a'))}${at(490, 900, 3.3, grown({ ...grandmother, turn: 7 }))}${miaSits(860, 900, 3.2, clothes.dress, 'front', { mouth: 'oh' })}
      ${emoji('open-book', 700, 800, 300)}${at(1170, 600, 1.9, cat('loaf'))}`,
  })),
  ponytails: photo('square', (frame) => ({
    depth: 10,
    back: room(frame, { wall: '#d8e3fa', pattern: 'clouds' }, 860),
    front: miaSits(500, 1200, 7.8, { colour: '#ffb0bf', hat: 'bow' }, 'down', { turn: -5 }),
  })),
  'foam-beard': photo('tall', (frame) => ({
    back: room(frame, { wall: '#bfe3ea', floor: '#eef3f5', pattern: 'dots' }, 1000),
    front: `${at(500, 1270, 4.3, tub(`${head('girl-light', 0, -72, 84, { mouth: 'laugh', eyes: 'happy' })}`))}
      ${[
        [420, 700, 52],
        [470, 735, 58],
        [540, 735, 56],
        [590, 695, 50],
        [500, 780, 46],
        [460, 470, 50],
        [530, 450, 60],
      ]
        .map(([x = 0, y = 0, r = 0]) => ball(x, y, r, r * 0.9, '#ffffff'))
        .join('')}
      ${falling(frame, 'bubbles', 34)}${emoji('duck', 790, 860, 150)}`,
  })),
  'blanket-fort': photo('wide', (frame) => ({
    mood: 'warm',
    back: plane('M0 0H1333V1000H0z', ['#2d2a52', '#4a3b69']) + lights(frame, ['#ffd58a', '#ffbe76', '#fff0c0'], 26),
    front: `${soft('M120 1000L640 90L1220 1000z', '#f3c9b5')}${soft('M330 1000L650 330L980 1000z', '#6d4a5e')}
      <circle cx="655" cy="700" r="340" fill="url(#glow)" opacity=".75"/>${miaSits(560, 950, 3.2, clothes.pyjamas, 'front', { eyes: 'happy' })}${at(830, 950, 2.3, cat('sit', 'cat-with-wry-smile'))}
      ${emoji('flashlight', 690, 900, 120, { turn: -40 })}${Array.from({ length: 12 }, (_, i) => `<circle cx="${170 + i * 90}" cy="${i < 6 ? 900 - i * 145 : 110 + (i - 6) * 140}" r="15" fill="#ffe9a8"/>`).join('')}`,
  })),
  'teddy-doctor': photo('wide', (frame) => ({
    back: room(frame, { wall: '#d7eeea', window: 'noon' }, 560),
    front: `${rug(666, 890, 560, '#a9c8f7')}${miaSits(440, 920, 4.6, { colour: '#ffffff', legs: '#8fd3c8', motif: 'red-heart' }, 'front', { turn: 6 })}
      ${shadow(930, 910, 190)}${emoji('teddy-bear', 930, 750, 400)}${emoji('adhesive-bandage', 880, 620, 110)}${emoji('adhesive-bandage', 990, 800, 100, { turn: 60 })}${emoji('stethoscope', 690, 860, 190)}`,
  })),
  'dress-up': photo('tall', (frame) => ({
    mood: 'flash',
    back: room(frame, { wall: '#f6d6e4', pattern: 'stars' }, 880),
    front: `${miaStands(500, 1270, 6.2, { colour: '#3c3a5e', legs: '#f6cdbb', shoes: '#e8556d', scarf: '#ffc145' }, 'out', { mouth: 'laugh' })}${emoji('sunglasses', 500, 590, 330)}${emoji('top-hat', 505, 330, 360)}`,
  })),
  'wall-artist': photo('wide', (frame) => ({
    depth: 2,
    back: room(frame, { wall: '#f6f0e6' }, 760),
    front: `${scribble('#e8556d', 'M120 240Q240 90 330 250Q420 400 200 420Q80 400 140 250Q260 160 330 300', 16)}${scribble('#5b8def', 'M420 160L520 420L600 170L680 440L760 190', 16)}
      ${scribble('#4fb6a5', 'M150 560q60 -70 120 0t120 0t120 0t120 0', 14)}${scribble('#ffb020', 'M1040 130a90 90 0 1 0 2 0M1040 60V10M1180 220h50M940 130l-50 -40', 16)}
      ${miaStands(930, 970, 5, clothes.dungarees, 'up', { mouth: 'laugh' })}${emoji('crayon', 720, 470, 130, { turn: -30 })}`,
  })),
  masterpiece: photo('square', (frame) => ({
    depth: 0,
    back: blanket(frame, '#d6b08c', 'plain'),
    front: `<g transform="rotate(-4 500 500)"><rect x="120" y="140" width="770" height="720" fill="#2a1140" opacity=".2"/><rect x="105" y="120" width="770" height="720" fill="#fffdf7"/>
      ${scribble('#f0992e', 'M330 520Q300 330 480 330Q680 330 650 540Q620 690 470 680Q330 670 330 520M360 360L340 240L430 330M560 330L650 235L645 370M330 560L190 530M340 600L200 640M655 570L790 545M650 610L780 660')}
      ${scribble('#3b3350', 'M430 480v12M560 480v12M490 540l14 14l16 -14M440 590q60 60 130 -4', 14)}${scribble('#7bc47f', 'M140 790q40 -60 70 0t70 0t70 0t70 0t70 0t70 0t70 0t70 0')}
      ${scribble('#ff7c93', 'M740 250q-50 -50 -56 0q6 40 56 74q50 -34 56 -74q-6 -50 -56 0')}</g>${emoji('crayon', 870, 860, 170)}${emoji('pencil', 110, 900, 160, { flip: true })}`,
  })),
  'big-sister': photo('wide', (frame) => ({
    mood: 'warm',
    back: room(frame, { wall: '#f3dcd2', window: 'golden' }, 720),
    front: `${emoji('pregnant-woman-light', 820, 560, 930, { flip: true })}${miaStands(430, 1090, 5, { colour: '#ffffff', legs: '#7f9ae0', motif: 'two-hearts' }, 'wave', { eyes: 'happy', turn: 8 })}
      ${emoji('pink-heart', 610, 320, 90)}`,
  })),
  baking: photo('wide', (frame) => ({
    back: room(frame, { wall: '#cfe4df', pattern: 'dots', floor: '#c99566' }, 620),
    front: `${at(930, 900, 3.9, grown({ ...father, turn: -7 }))}${miaStands(480, 960, 4.4, { colour: '#ff9fb0', motif: 'cupcake' }, 'up', { mouth: 'laugh' })}
      ${at(666, 980, 3.6, table(440, '#e3ab76'))}${emoji('cookie', 700, 620, 110)}${emoji('cookie', 800, 630, 110)}${emoji('bowl-with-spoon', 300, 590, 170)}${emoji('egg', 940, 640, 80)}
      ${ball(450, 470, 26, 18, '#ffffff')}${ball(540, 500, 20, 15, '#ffffff')}`,
  })),
  'rain-watchers': photo('wide', (frame) => ({
    mood: 'cool',
    depth: 7,
    back: `${plane('M0 0H1333V1000H0z', ['#8fa3b8', '#b9c6d1', '#93a995'])}${[180, 420, 980, 1200].map((x) => emoji('deciduous-tree', x, 470, 330)).join('')}`,
    front: `${Array.from({ length: 46 }, () => `<ellipse cx="${frame.random() * 1333}" cy="${frame.random() * 760}" rx="${frame.random.between(4, 10)}" ry="${frame.random.between(7, 17)}" fill="#fff" opacity=".55"/>`).join('')}
      <path d="M0 0H1333V1000H0zM60 50V730H640V50zM694 50V730H1273V50z" fill="#f4ede6" fill-rule="evenodd"/>${soft('M-10 730H1343V800H-10z', '#fffaf4')}
      ${at(520, 830, 4.6, fromBehind('#26222f', '#ffb84d', true))}${at(850, 830, 3.6, `${limb('M30 -8Q80 0 74 -44', 15, '#fbb53c')}${soft('M-30 -76Q-50 -20 -42 0L42 0Q50 -20 30 -76z', '#fbb53c')}${soft('M-38 -84L-34 -130L-8 -112L8 -112L34 -130L38 -84Q0 -50 -38 -84z', '#fbb53c')}`)}
      ${soft('M-10 820H1343V1010H-10z', '#e9dccd')}`,
  })),
  potty: photo('tall', (frame) => ({
    back: room(frame, { wall: '#fdeec3', floor: '#e8eef2', pattern: 'stripes' }, 800),
    front: `${shadow(500, 1230, 260)}${soft('M330 960L670 960L720 1230L280 1230z', '#8fd3c8')}${at(500, 1130, 5, child('girl-light', 'sit', { colour: '#ff9fb0', legs: '#7f9ae0', shoes: '#ffffff' }, 'front', {}))}
      ${emoji('rolled-up-newspaper', 500, 960, 240)}${bookPile(850, 1250)}`,
  })),
  'party-of-two': photo('wide', (frame) => ({
    back: room(frame, { wall: '#dcd3f4', pattern: 'stars', window: 'noon' }, 650) + bunting(frame, 30),
    front: `${friendStands('boy-medium-dark', 250, 900, 3.6, { colour: '#6ecbb8', legs: '#4b5d8a', shoes: '#ffd54d', hat: 'party' }, 'up')}${friendStands('girl-medium', 1080, 900, 3.6, { colour: '#ffc145', legs: '#9a6bd0', shoes: '#fff', hat: 'party' }, 'wave')}
      ${miaStands(660, 960, 4.4, { ...clothes.dress, hat: 'crown' }, 'up', { mouth: 'laugh' })}${emoji('balloon', 90, 300, 210)}${emoji('balloon', 1250, 330, 230, { flip: true })}${emoji('birthday-cake', 880, 850, 230)}${falling(frame, 'confetti', 60)}`,
  })),
  'two-candles': photo('square', (frame) => ({
    mood: 'warm',
    depth: 10,
    back: plane('M0 0H1000V1000H0z', ['#4a3566', '#2a2148']) + lights(frame, ['#ffd58a', '#ff9f8a', '#c8a6ff'], 22),
    front: `${miaSits(500, 980, 6, clothes.dress, 'front', { mouth: 'oh', eyes: 'closed' })}${emoji('birthday-cake', 500, 850, 360)}<circle cx="500" cy="700" r="420" fill="url(#glow)" opacity=".5"/>`,
  })),
  'uncle-horse': photo('wide', (frame) => ({
    tilt: 3,
    back: room(frame, { wall: '#cfe0d6', window: 'noon' }, 620),
    front: `${shadow(660, 930, 420, 60)}${soft('M330 780Q330 620 560 610L840 610Q960 640 950 780Q960 850 880 850L410 850Q330 850 330 780z', uncle.colour)}
      ${limb('M430 830L400 930M870 830L900 930', 90, '#3f5a8c')}${at(300, 640, 3, head(uncle.head, 0, 0, 118, { turn: -8 }))}${miaSits(700, 650, 3.7, clothes.dungarees, 'up', { mouth: 'laugh', eyes: 'happy' })}`,
  })),
  'ball-pit': photo('wide', (frame) => ({
    back: room(frame, { wall: '#bcd9f2', pattern: 'clouds' }, 700),
    front: `${miaSits(640, 900, 4.6, clothes.lemon, 'up', { mouth: 'laugh' })}${Array.from({ length: 150 }, (_, i) => {
      const row = Math.floor(i / 25)
      return ball(
        (i % 25) * 58 + (row % 2) * 29 - 20,
        690 + row * 62 + frame.random.between(-10, 10),
        37,
        37,
        frame.random.pick(['#ff7c93', '#ffd166', '#6ecbb8', '#8aa9f5', '#c59af2']),
      )
    }).join('')}`,
  })),
  'block-tower': photo('tall', (frame) => ({
    back: room(frame, { wall: '#f5e0cf', window: 'noon' }, 850),
    front: `${rug(500, 1210, 470, '#b9c6f7')}${miaStands(330, 1230, 4.6, clothes.dress, 'out', { mouth: 'oh' })}
      ${['M', 'I', 'A', 'T', 'A'].map((letter, i) => at(770 + (i % 2 ? 14 : -10), 1220 - i * 152, 3.6, blocks(letter, i), i % 2 ? 2 : -2)).join('')}`,
  })),
  'cereal-boss': photo('wide', (frame) => ({
    mood: 'warm',
    back: room(frame, { wall: '#ffe9c4', window: 'morning' }, 660),
    front: `${at(660, 960, 5.4, child('girl-light', 'sit', clothes.pyjamas, 'front', { turn: -6 }))}${at(666, 1200, 3.6, table(440, '#e3ab76'))}${emoji('bowl-with-spoon', 700, 800, 190)}${emoji('glass-of-milk', 970, 780, 190)}${emoji('banana', 390, 820, 170)}`,
  })),
  'bedtime-story': photo('wide', (frame) => ({
    mood: 'dark',
    back: room(frame, { wall: '#8f86b8', floor: '#7d5f58', window: 'night', pattern: 'stars' }, 700),
    front: `<circle cx="1080" cy="430" r="430" fill="url(#glow)" opacity=".7"/>${soft('M150 560Q150 470 260 470L1000 470Q1110 470 1110 560L1110 1000L150 1000z', '#f3e8f5')}
      ${at(830, 740, 3, grown({ ...father, turn: -10 }))}${at(470, 760, 3.2, child('girl-light', 'sit', clothes.pyjamas, 'front', { eyes: 'closed' }))}${soft('M110 720Q640 640 1150 720L1180 1010L80 1010z', '#7c8fd6')}
      ${emoji('open-book', 690, 690, 230)}${emoji('teddy-bear', 260, 650, 170)}`,
  })),
  selfie: photo('tall', (frame) => ({
    depth: 12,
    tilt: -6,
    back: room(frame, { wall: '#cde3ee', window: 'noon' }, 1100),
    front: `${at(640, 1500, 6.4, grown({ ...mother, turn: 9 }))}${at(250, 1440, 6, child('girl-light', 'sit', clothes.lemon, 'down', { mouth: 'tongue', turn: -10 }))}`,
  })),
  'thumb-photo': photo('wide', (frame) => ({
    depth: 9,
    tilt: 11,
    back: room(frame, { wall: '#d9e6d3', window: 'noon' }, 520),
    front: `${at(960, 1240, 4.5, grown({ ...father, turn: 12 }))}${soft(ellipse(170, 230, 420, 330), '#f0a58f')}`,
  })),
  'growth-chart': photo('tall', (frame) => ({
    back: room(frame, { wall: '#f1e7da' }, 1080),
    front: `${soft('M620 60L790 60L790 1180L620 1180z', '#fff7ec')}${Array.from({ length: 21 }, (_, i) => `<path d="M620 ${110 + i * 50}h${i % 5 ? 40 : 84}" stroke="#a778ec" stroke-width="7"/>`).join('')}
      ${emoji('giraffe', 850, 960, 560)}${miaStands(430, 1230, 5.7, clothes.dungarees, 'down', {})}<path d="M330 478H800" stroke="#e8556d" stroke-width="9" stroke-dasharray="20 14"/>`,
  })),
  rocket: photo('wide', (frame) => ({
    back: room(frame, { wall: '#ccd6f5', pattern: 'stars' }, 640),
    front: `${at(640, 940, 4, cardboard(at(0, -12, 1, child('girl-light', 'stand', clothes.dungarees, 'up', { mouth: 'laugh' })), lettering('MIA 1', 0, -44, 40, '#fff', 2.4)))}${emoji('ringed-planet', 1130, 260, 210)}${emoji('rocket', 200, 300, 220)}${emoji('star', 1000, 130, 80)}`,
  })),
  'nap-strike': photo('wide', (frame) => ({
    back: room(frame, { wall: '#e9d9ee', pattern: 'clouds', window: 'noon' }, 670),
    front: at(
      650,
      950,
      3.6,
      crib(
        `${child('girl-light', 'stand', clothes.pyjamas, 'up', { mouth: 'laugh' })}${emoji('rabbit', 110, -80, 60)}`,
      ),
    ),
  })),
  'cushion-mountain': photo('tall', (frame) => ({
    back: room(frame, { wall: '#d6ead9', window: 'noon' }, 830),
    front: `${['#8aa9f5', '#ffc145', '#ff8fa3', '#6ecbb8'].map((colour, i) => at(500 + (i % 2 ? 26 : -20), 1290 - i * 130, 4.7 - i * 0.4, cushion(colour))).join('')}${miaSits(505, 800, 3.9, clothes.stars, 'up', { mouth: 'laugh', eyes: 'happy' })}`,
  })),
} satisfies Record<string, Photo>
