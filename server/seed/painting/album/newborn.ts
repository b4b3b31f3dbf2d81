/*
 * Draws the baby's first year as a record of named photos. Each entry gives photo a shape and a
 * function that receives the frame and returns a back and a front, with optional settings such as
 * mood, depth and tilt. The art is SVG text joined in painting order, so what comes later in a
 * string covers what comes before it. The monthly pictures share one function, which picks their
 * details from the number of the month alone, so a month looks the same each time its choices are
 * made.
 */
import { emoji } from '../../../drawing/emoji.ts'
import { blanket, lights, plane, room, rug } from '../../../drawing/places.ts'
import { at, ball, limb, shadow, soft } from '../../../drawing/shapes.ts'
import { ageCard, cat, crib, cushion, highChair, sofa, tub } from '../../../drawing/things.ts'
import { bundle, cradling, grown, head, tummy } from '../people.ts'
import { babySits, babyStands, clothes, father, grandmother, mother, type Photo, photo } from './photo.ts'

/** On the same blanket beside the same bear, every month. */
const month = (months: number): Photo =>
  photo('square', (frame) => {
    // The three patterns and four colours are picked by separate remainders, so a pair comes back
    // only after 12 months and months 1 to 11 all differ.
    const blankets = ['knit', 'patches', 'check'] as const
    // The order matters: the age card takes its colour with the same remainder, so each blanket
    // colour has a fixed partner there.
    const colours = ['#d5def7', '#f9dfe4', '#dcefe4', '#fdf0cf'] as const
    // Outfits show from month 3 on, as the baby is a bundle before that.
    const outfits = [clothes.strawberry, clothes.mint, clothes.lemon, clothes.stars, clothes.fox]
    // Month 3 gets the stars, month 4 the fox and month 5 starts again with the strawberry. The
    // remainder stays inside the list, which is what the cast tells the type checker.
    const outfit = outfits[months % outfits.length] as (typeof outfits)[number]
    // The baby grows by 0.12 a month, from 3.66 in month 3 to 4.62 in month 11, while the bear and
    // the card keep their size and so show the growth.
    const size = 3.3 + months * 0.12
    // The empty entry leaves the face to the defaults of the drawing, as in months 5 and 10.
    const faces = [
      {},
      { mouth: 'laugh' },
      { mouth: 'oh' },
      { eyes: 'happy', mouth: 'laugh' },
      { mouth: 'tongue' },
    ] as const
    // The tooth shows in months 7, 9 and 11; the even months between them still take their face
    // from the list, so month 8 laughs with happy eyes.
    const face = months >= 7 && months % 2 ? ({ mouth: 'tooth' } as const) : faces[months % faces.length]
    // Four poses against five outfits and five faces keep the same combination from coming back
    // within the year.
    const arms = (['up', 'out', 'down', 'front'] as const)[months % 4]
    // Months 1 and 2 show a bundle, enlarged by 0.7 and lying a little lower in the second month:
    // y is 310, then 330. Month 1 alone has closed eyes and the cream cloth. From month 3 the baby
    // sits, and turn comes after the spread face so that the tilt by odd or even month holds.
    const baby =
      months < 3
        ? at(
            430,
            290 + months * 20,
            size + 0.7,
            bundle(months === 1 ? '#fff6ea' : '#ffe1e8', months === 1 ? { eyes: 'closed' } : {}),
            -5,
          )
        : `${shadow(430, 640, 290, 240)}${babySits(430, 830, size, outfit, arms, { ...face, turn: months % 2 ? 5 : -4 })}`
    // The bear and the card stay at fixed places so that the pictures can be compared. Month 6,
    // for example, has a knit blanket in the third colour, the mint outfit, size 4.02, a laugh,
    // arms down and a card in the third colour.
    return {
      depth: 0,
      back: blanket(frame, colours[months % 4] as string, blankets[months % 3] as (typeof blankets)[number]),
      front: `${baby}${shadow(800, 760, 130, 110)}${emoji('teddy-bear', 800, 690, 250, { turn: 9 })}
        ${at(800, 250, 1.9, ageCard(months, (['#a778ec', '#ff7c93', '#4fb6a5', '#f0992e'] as const)[months % 4]))}`,
    }
  })

/**
 * The keys are merged with those of the other albums, where a later set replaces an equal key, so
 * they must stay unique. Art nested in a scaled thing uses that thing's coordinates: in porridge
 * the baby sits at 0, 0 with size 1 inside a chair scaled by 5.4, so a blob at 12, -60 lands near
 * 565, 1056, while the last four blobs use picture coordinates. Painting order gives depth: in
 * best-present the back of the box comes before the baby and its front after, and in car-seat the
 * straps follow the baby. Moving these pieces would break the effect.
 */
export const newborn = {
  hello: photo('tall', (frame) => ({
    mood: 'warm',
    back: room(frame, { wall: '#dbe7ee', window: 'morning' }, 1150),
    front: at(500, 1340, 5.2, cradling({ ...mother, colour: '#dfe9f7', turn: 7 }, bundle('#ffe9dc'))),
  })),
  'tiny-hand': photo('wide', (frame) => ({
    mood: 'grey',
    depth: 12,
    back: blanket(frame, '#f3e4da', 'knit'),
    front: `${shadow(680, 640, 700, 260)}${limb('M-200 1000Q360 860 800 560', 230, '#e5a98c')}${soft('M742 470Q800 440 850 470Q900 520 870 580Q820 600 790 560z', '#fbe3d6')}
      ${limb('M1560 830Q1200 760 930 600', 210, '#f9d8c8')}${ball(850, 560, 170, 150, '#f9d8c8')}
      ${[0, 1, 2, 3].map((i) => limb(`M${770 + i * 46} ${430 + i * 34}Q${560 + i * 30} ${450 + i * 58} ${600 + i * 36} ${640 + i * 32}`, 82, '#f9d8c8')).join('')}`,
  })),
  'night-shift': photo('wide', (frame) => ({
    mood: 'dark',
    back: room(frame, { wall: '#7c86a8', floor: '#8d6a58', window: 'night' }, 660),
    front: `${at(660, 960, 2.7, sofa('#6f9c94'))}${at(330, 560, 2.5, head('man-beard-light', 0, 0, 100, { eyes: 'closed', turn: -62, mouth: 'oh' }))}
      ${soft('M430 500Q700 440 1010 560Q1080 640 1040 760L420 760Q380 600 430 500z', '#5d6fa8')}
      ${at(600, 520, 1.9, bundle('#fff0e2'), -78)}${emoji('zzz', 300, 300, 130)}`,
  })),
  'cat-verdict': photo('wide', (frame) => ({
    back: room(frame, { wall: '#f3dfe0', pattern: 'stars', window: 'noon' }, 680),
    front: `${at(640, 940, 3.2, crib(at(-70, -78, 0.72, bundle('#cfe6ff'), -86)))}${at(1010, 520, 3, cat('peek', 'cat-with-wry-smile'))}`,
  })),
  'first-bath': photo('wide', (frame) => ({
    back: room(frame, { wall: '#cfeaf0', pattern: 'dots', floor: '#e8eef2' }, 650),
    front: `${at(640, 930, 3.3, tub(head('baby-light', 0, -66, 84, { mouth: 'oh' })))}${emoji('duck', 930, 600, 150)}${at(200, 900, 1, emoji('lotion-bottle', 0, -90, 190))}`,
  })),
  'first-smile': photo('square', (frame) => ({
    depth: 12,
    mood: 'warm',
    back: blanket(frame, '#f8dfe6', 'knit'),
    front: at(490, 480, 8.6, bundle('#fffaf3', { eyes: 'happy', mouth: 'laugh' }), 9),
  })),
  'grandma-arrives': photo('tall', (frame) => ({
    back: room(frame, { wall: '#f5e3c8', pattern: 'stripes', window: 'morning' }, 1120),
    front: at(490, 1340, 5, cradling({ ...grandmother, turn: -6 }, bundle('#dff0ea'))),
  })),
  'tummy-time': photo('wide', (frame) => ({
    back: room(frame, { wall: '#d9e6d3', window: 'noon' }, 500),
    front: `${rug(666, 800, 620, '#f4b7a2')}${shadow(420, 850, 220)}${at(420, 850, 4, tummy('baby-light', { colour: '#ffe39a', legs: '#8fd3c8' }, { turn: -6 }))}
      ${shadow(960, 850, 270)}${at(970, 850, 3, cat('loaf', 'pouting-cat'))}`,
  })),
  outrage: photo('square', (frame) => ({
    mood: 'flash',
    depth: 10,
    tilt: 5,
    back: room(frame, { wall: '#c9d8e8' }, 800),
    front: `${babySits(500, 1060, 6.4, clothes.mint, 'up', { mouth: 'cry', eyes: 'closed' })}
      ${[
        [356, 720],
        [640, 730],
        [330, 800],
        [676, 810],
      ]
        .map(([x = 0, y = 0]) => emoji('droplet', x, y, 62))
        .join('')}`,
  })),
  'first-tooth': photo('square', (frame) => ({
    depth: 14,
    mood: 'warm',
    back: room(frame, { wall: '#ffe3d1', window: 'noon' }, 850),
    front: babySits(510, 1260, 9, clothes.strawberry, 'out', { mouth: 'tooth', eyes: 'happy', turn: -4 }),
  })),
  porridge: photo('tall', (frame) => ({
    back: room(frame, { wall: '#cfe3dc', pattern: 'dots' }, 1000),
    front: `${shadow(500, 1290, 280)}${at(
      500,
      1380,
      5.4,
      highChair(
        `${babySits(0, 0, 1, clothes.lemon, 'up', { mouth: 'oh' })}${[
          [-17, -66],
          [12, -60],
          [21, -84],
          [-25, -90],
          [4, -103],
        ]
          .map(([x = 0, y = 0], i) => ball(x, y, 5 + (i % 3), 4, '#f6dfae'))
          .join('')}`,
        emoji('bowl-with-spoon', 30, -106, 40),
      ),
    )}${[
      [180, 600],
      [860, 720],
      [770, 480],
      [240, 820],
    ]
      .map(([x = 0, y = 0]) => ball(x, y, 22, 17, '#f6dfae'))
      .join('')}`,
  })),
  avocado: photo('wide', (frame) => ({
    back: room(frame, { wall: '#f7e7b8', window: 'noon' }, 640),
    front: `${at(560, 1130, 5, highChair(babySits(0, 0, 1, clothes.mint, 'out', { mouth: 'tongue' }), emoji('avocado', 34, -106, 34)))}
      ${emoji('broccoli', 1060, 820, 190)}${emoji('carrot', 1180, 880, 150)}`,
  })),
  'car-seat': photo('tall', (frame) => ({
    mood: 'warm',
    back: plane('M0 0H1000V1333H0z', ['#3b3f55', '#20222f']) + lights(frame, ['#ffd9a0', '#ffb0a0', '#fff1cf'], 14),
    front: `${soft('M150 1400Q40 500 300 260Q500 140 700 260Q960 500 850 1400z', '#5c6078')}${soft('M250 1400Q170 560 360 380Q500 300 640 380Q830 560 750 1400z', '#8f94b0')}
      ${at(500, 1300, 6, babySits(0, 0, 1, clothes.stars, 'down', { eyes: 'closed', mouth: 'oh', turn: 13 }))}
      ${limb('M392 985Q440 1060 500 1120M608 985Q560 1060 500 1120', 26, '#3f4258')}${ball(500, 1124, 30, 24, '#e8556d')}`,
  })),
  crawling: photo('wide', (frame) => ({
    tilt: -3,
    back: room(frame, { wall: '#dfe2f7', pattern: 'clouds', floor: '#e0b184' }, 480),
    front: `${shadow(880, 880, 260)}${at(880, 880, 4.4, tummy('baby-light', { colour: '#c9d6fb', legs: '#ff9fb0' }, { mouth: 'laugh' }))}
      ${shadow(290, 800, 140)}${emoji('cat', 290, 690, 300)}${emoji('dashing-away', 480, 700, 90, { flip: true })}`,
  })),
  'pot-concert': photo('wide', (frame) => ({
    back: room(frame, { wall: '#fbd9c0', floor: '#dfe4ea' }, 560),
    front: `${babySits(640, 900, 4.6, clothes.fox, 'up', { mouth: 'laugh', eyes: 'happy' })}${shadow(260, 880, 130)}${emoji('shallow-pan-of-food', 260, 800, 240)}
      ${shadow(1040, 880, 130)}${emoji('drum', 1040, 790, 250)}${emoji('spoon', 868, 560, 120)}${emoji('musical-notes', 230, 330, 130)}${emoji('collision', 1090, 470, 120)}`,
  })),
  'standing-up': photo('tall', (frame) => ({
    back: room(frame, { wall: '#d4e4f4', window: 'noon' }, 850),
    front: `${at(860, 1230, 2.9, sofa('#f0a58c'))}${babyStands(350, 1250, 5.2, { ...clothes.strawberry, legs: '#8fa8ec', shoes: '#fff' }, 'wave', { mouth: 'tooth' })}`,
  })),
  'best-present': photo('wide', (frame) => ({
    back: room(frame, { wall: '#e6dcf5', pattern: 'stars' }, 600),
    front: `${soft('M470 900Q450 560 640 560Q840 560 820 900z', '#c98f5c')}${babySits(645, 850, 3.6, clothes.lemon, 'up', { mouth: 'laugh', eyes: 'happy' })}
      ${soft('M380 690L905 690L880 940L405 940z', '#dba873')}${soft('M380 690L210 760L250 810L395 740z', '#ebc292')}${soft('M905 690L1070 760L1030 810L892 740z', '#ebc292')}
      ${shadow(1130, 930, 120)}${emoji('robot', 1130, 830, 210)}${emoji('wrapped-gift', 190, 880, 190)}`,
  })),
  'paper-parade': photo('tall', (frame) => ({
    back: room(frame, { wall: '#cfe0ea', floor: '#eef1f4', pattern: 'dots' }, 760),
    front: `${limb('M80 1190Q300 980 500 1140Q760 1300 960 1060', 66, '#ffffff')}${babySits(480, 1160, 5, clothes.mint, 'up', { mouth: 'laugh' })}
      ${limb('M250 1010Q330 880 480 950Q640 1010 730 900', 52, '#ffffff')}${emoji('roll-of-paper', 850, 1150, 230)}${at(160, 1290, 2, cat('peek', 'weary-cat'))}`,
  })),
  'on-the-cushion': photo('wide', (frame) => ({
    mood: 'faded',
    back: room(frame, { wall: '#e8d8c0', pattern: 'stripes' }, 640),
    front: `${at(650, 900, 5.4, cushion('#ff9fb0'))}${babySits(650, 790, 3.6, clothes.fox, 'front', { mouth: 'smile' })}${emoji('teddy-bear', 1010, 720, 230)}${at(290, 900, 2, cat('sit'))}`,
  })),
  'papa-back-then': photo('wide', (frame) => ({
    mood: 'faded',
    pixels: 420,
    depth: 3,
    back: room(frame, { wall: '#c98f4e', floor: '#7a4f36', pattern: 'dots' }, 640),
    front: `${babySits(666, 930, 4.8, { colour: '#8a5a44', motif: 'automobile' }, 'front', { mouth: 'tooth' })}${emoji('teddy-bear', 1040, 760, 300)}${emoji('television', 230, 720, 330)}
      <path d="M0 0H1333V1000H0zM44 44V956H1289V44z" fill="#f4ead6" fill-rule="evenodd"/>`,
  })),
  'family-of-three': photo('wide', (frame) => ({
    back: room(frame, { wall: '#f6ddd0', window: 'noon' }, 840),
    front: `${at(880, 1040, 4.2, grown({ ...father, turn: -6 }))}${at(440, 1040, 4.2, cradling({ ...mother, turn: 6 }, bundle('#fff0c9', {})))}`,
  })),
  'month-1': month(1),
  'month-2': month(2),
  'month-3': month(3),
  'month-4': month(4),
  'month-5': month(5),
  'month-6': month(6),
  'month-7': month(7),
  'month-8': month(8),
  'month-9': month(9),
  'month-10': month(10),
  'month-11': month(11),
} satisfies Record<string, Photo>
