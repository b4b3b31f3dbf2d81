/*
 * Draws the album's seasonal scenes, each a named shape with a callback that returns its layers.
 * Many callbacks get a back and a floor from outside or beach and open the front layer with the
 * floor. The front is one string of SVG in which later pieces cover earlier ones, so the order of
 * the pieces is their depth. Coordinates are mostly absolute and suit the chosen shape, 1333 by
 * 1000 for wide and 1000 by 1333 for tall, so changing a shape means placing things anew.
 */
import { emoji } from '../../../drawing/emoji.ts'
import {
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
} from '../../../drawing/places.ts'
import { at, ball, ellipse, limb, shadow, soft } from '../../../drawing/shapes.ts'
import { cat, pram, swing, table } from '../../../drawing/things.ts'
import { bundle, child, cradling, fromBehind, grown } from '../people.ts'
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

/**
 * Unlike its namesake for the phone, this one has no default horizon, because the scenes set it
 * anywhere from 430 to 900. The ground begins 30 lower, so 560 puts it at 590.
 */
const outside = (frame: Frame, season: Season, light: Sky, horizon: number) => ({
  back: sky(frame, light) + hills(frame, season, horizon),
  floor: ground(frame, season, horizon + 30),
})

/**
 * The sea fills the band from horizon to shore, and the sand begins at the shore. The shore
 * therefore needs the larger number: 380 and 560 leave 180 of water.
 */
const beach = (frame: Frame, light: Sky, horizon: number, shore: number) => ({
  back: sky(frame, light) + sea(frame, horizon, shore, light),
  floor: sandGrains(frame, shore),
})

/**
 * A burst around x and y that uses no randomness, so its rays fall the same way each time.
 */
const firework = (x: number, y: number, size: number, colour: string) =>
  Array.from({ length: 18 }, (_, i) => {
    // A step of 0.349 radians is about 20 degrees, and 18 of them close the circle. Changing the
    // number of rays means changing the step too, or the burst gets a gap or overlaps itself.
    const [dx, dy] = [Math.cos(i * 0.349), Math.sin(i * 0.349)]
    // Rays start a quarter of the way out, which leaves the centre open. For size 190 they run
    // from 47.5 to 190, with a white dot just beyond at 212.8.
    return `<path d="M${x + dx * size * 0.25} ${y + dy * size * 0.25}L${x + dx * size} ${y + dy * size}" stroke="${colour}" stroke-width="7" stroke-linecap="round" opacity=".85"/>
      <circle cx="${x + dx * size * 1.12}" cy="${y + dy * size * 1.12}" r="7" fill="#fff"/>`
  }).join('')

/** Pictures that belong to a time of the year. In the first year Mia is carried, in the second she is not to be held. */
export const seasons = {
  // Her first round through the year
  'blossom-walk': photo('wide', (frame) => {
    // The baby is placed in the pram's own units and then enlarged along with it, 0.8 times 3.7,
    // so moving or resizing the pram takes her along. The petals come after the pram so that some
    // fall in front of it.
    const { back, floor } = outside(frame, 'spring', 'morning', 560)
    return {
      back,
      front: `${floor}${at(560, 930, 3.7, pram(at(-34, -150, 0.8, bundle('#ffffff', {}), -12), '#e58fa8'))}${falling(frame, 'petals', 60)}${emoji('butterfly', 1090, 380, 110, { turn: 20 })}`,
    }
  }),
  'duck-pond': photo('wide', (frame) => {
    // The pond reaches from x 300 to 1420, past the right edge, so it looks larger than the
    // picture. The middle bird is the swan. The zeros in the destructuring satisfy the type
    // checker; each row has its three numbers, so they are not used.
    const { back, floor } = outside(frame, 'spring', 'noon', 430)
    return {
      back,
      front: `${floor}${plane(ellipse(860, 790, 560, 190), ['#7cc8e6', '#4a9fcd'])}${[
        [700, 720, 170],
        [930, 800, 200],
        [1130, 730, 150],
      ]
        .map(([x = 0, y = 0, size = 0], i) => emoji(i === 1 ? 'swan' : 'duck', x, y, size))
        .join('')}
        ${at(270, 1010, 3.6, cradling({ ...grandmother, turn: 8 }, bundle('#fff0c9', {})))}`,
    }
  }),
  'beach-shade': photo('wide', (frame) => {
    // The cloth is drawn before the father so that he is on top of it, and the parasol after him
    // so that its pole and canopy pass in front.
    const { back, floor } = beach(frame, 'noon', 380, 560)
    return {
      back,
      front: `${floor}${shadow(620, 870, 420, 70)}${soft('M200 860L1010 820L1120 930L250 980z', '#ff9fb0')}${at(560, 930, 3.6, cradling({ ...father, colour: '#ffffff', turn: -5 }, bundle('#cfe8df', {})))}
        ${limb('M900 900L830 220', 16, '#f4ede6')}${soft('M420 380Q560 60 830 190Q1120 110 1230 420Q1010 330 820 400Q610 320 420 380z', '#ff7c5c')}${emoji('bucket', 1110, 840, 140)}${emoji('spiral-shell', 190, 930, 90)}`,
    }
  }),
  'first-sea': photo('tall', (frame) => {
    // The mother's base is at 1350 in a frame 1333 high, so she is cut off slightly at the bottom
    // edge. White replaces her usual colour because it follows the spread.
    const { back, floor } = beach(frame, 'golden', 560, 800)
    return {
      mood: 'warm',
      back,
      front: `${floor}${at(500, 1350, 4.8, cradling({ ...mother, colour: '#ffffff', turn: 6 }, bundle('#ffe0cc', { eyes: 'happy' })))}`,
    }
  }),
  'leaf-shower': photo('tall', (frame) => {
    // Leaves are added last, so they drift in front of the father and the baby.
    const { back, floor } = outside(frame, 'autumn', 'golden', 760)
    return {
      mood: 'warm',
      back,
      front: `${floor}${at(500, 1350, 4.7, cradling({ ...father, colour: '#8a5a78', turn: 5 }, bundle('#ffd9a0', { mouth: 'oh' })))}${falling(frame, 'leaves', 34)}`,
    }
  }),
  'smallest-pumpkin': photo('square', (frame) => {
    // Each pumpkin's shadow hangs at 0.42 of its size below its middle, near its underside: the
    // one of 330 at y 830 gets it at about 969. The bundle is drawn after them and has its own
    // shadow at 940.
    const { back, floor } = outside(frame, 'autumn', 'morning', 480)
    return {
      back,
      front: `${floor}${[
        [200, 830, 330],
        [820, 840, 370],
      ]
        .map(
          ([x = 0, y = 0, size = 0]) =>
            `${shadow(x, y + size * 0.42, size * 0.5)}${emoji('jack-o-lantern', x, y, size)}`,
        )
        .join('')}
        ${shadow(500, 940, 200)}${at(500, 600, 3.5, bundle('#f0992e', { eyes: 'closed' }))}`,
    }
  }),
  'first-christmas': photo('tall', (frame) => ({
    mood: 'warm',
    back: `${room(frame, { wall: '#a8574f', floor: '#9a6b4c', window: 'night' }, 940)}${lights(frame, ['#ffd98a', '#ff9d7a', '#fff3c9'], 24)}`,
    front: `${emoji('christmas-tree', 700, 650, 980)}${emoji('wrapped-gift', 850, 1150, 230)}${emoji('wrapped-gift', 620, 1200, 190, { flip: true })}
      ${at(290, 1340, 3.9, cradling({ ...mother, colour: '#2f7d62', turn: 7 }, bundle('#e8556d', {})))}`,
  })),
  'snow-sled': photo('wide', (frame) => {
    // The last argument turns the bundle by 80 degrees, so the baby lies almost flat on the sled.
    // The rope is drawn before the father, who covers it wherever they meet, and the snow falls
    // over everything.
    const { back, floor } = outside(frame, 'winter', 'winter', 520)
    return {
      mood: 'cool',
      back,
      front: `${floor}${shadow(560, 900, 330)}${emoji('sled', 560, 800, 460)}${at(740, 650, 2.3, bundle('#5b8def', { mouth: 'oh' }), 80)}${limb('M770 850Q930 880 1040 700', 9, '#e8556d')}
        ${at(1130, 900, 3, grown({ ...father, colour: '#3e6f5c' }))}${falling(frame, 'snow', 90)}`,
    }
  }),
  'new-year-window': photo('square', (frame) => ({
    mood: 'dark',
    depth: 4,
    back: `${sky(frame, 'night')}${firework(300, 290, 190, '#ffb14d')}${firework(720, 330, 170, '#ff7c93')}${firework(530, 170, 120, '#8fd3ff')}`,
    front: `<path d="M0 0H1000V1000H0zM70 60V760H930V60z" fill="#d9cdd8" fill-rule="evenodd"/>${at(610, 1010, 4.2, fromBehind('#25212e', mother.colour))}${at(350, 1020, 5, fromBehind('#2b2a2f', father.colour))}${ball(486, 810, 70, 74, '#f6cdbb')}`,
  })),

  // The second, on her own feet
  'egg-hunt': photo('wide', (frame) => {
    // The three painted eggs are 92 apart from x 200, with the middle one raised by 50 so that
    // they don't stand in a line.
    const { back, floor } = outside(frame, 'spring', 'morning', 520)
    return {
      back,
      front: `${floor}${miaStands(560, 930, 4.8, { colour: '#fff0a8', legs: '#8fa8ec', shoes: '#ff7c93', hat: 'bow' }, 'out', { mouth: 'oh' })}${shadow(930, 930, 130)}${emoji('nest-with-eggs', 930, 860, 240)}
        ${emoji('rabbit', 1190, 690, 190)}${['#ff9fb0', '#8aa9f5', '#ffd166'].map((colour, i) => ball(200 + i * 92, 890 - (i % 2) * 50, 34, 44, colour)).join('')}`,
    }
  }),
  'tulip-thief': photo('tall', (frame) => {
    // Twelve tulips run from x 40 to 986 and step through three heights, 1250, 1272 and 1294. They
    // come after Mia, so the bed stands in front of her feet.
    const { back, floor } = outside(frame, 'spring', 'noon', 700)
    return {
      back,
      front: `${floor}${miaStands(480, 1230, 5.6, clothes.dress, 'wave', { eyes: 'happy', mouth: 'laugh' })}${emoji('tulip', 745, 520, 230, { turn: 14 })}${Array.from({ length: 12 }, (_, i) => emoji('tulip', 40 + i * 86, 1250 + (i % 3) * 22, 170)).join('')}`,
    }
  }),
  'puddle-jump': photo('tall', (frame) => {
    // This uses child directly, because miaStands would put a shadow right under her feet and
    // spoil the jump. Her feet are at 1130, above the puddle's middle at 1210. The absolute value
    // keeps the splashes between 890 and 1080, so no drop lands below that line.
    const { back, floor } = outside(frame, 'spring', 'grey', 720)
    return {
      mood: 'cool',
      back,
      front: `${floor}${plane(ellipse(500, 1210, 400, 90), ['#b8cfe0', '#8aa9c4'])}${at(500, 1130, 5, child('girl-light', 'stand', clothes.rain, 'up', { mouth: 'laugh', eyes: 'happy' }))}
        ${Array.from({ length: 20 }, (_, i) => ball(180 + i * 34, 1080 - Math.abs(Math.sin(i * 1.7)) * 190, 9 + (i % 4) * 5, 12 + (i % 3) * 5, '#d3e8f6')).join('')}${emoji('umbrella-with-rain-drops', 850, 940, 250, { turn: 24 })}`,
    }
  }),
  'sand-bakery': photo('wide', (frame) => {
    // Each sand cake is 130 wide at the base and 80 at the top, and the next is 150 further on,
    // which leaves a gap of 20. The first spans 775 to 905, the last 1075 to 1205.
    const { back, floor } = beach(frame, 'noon', 380, 540)
    return {
      back,
      front: `${floor}${miaSits(500, 910, 4.8, { ...clothes.summer, hat: 'sun' }, 'front', { mouth: 'laugh' })}${[0, 1, 2].map((i) => `${shadow(840 + i * 150, 900, 80)}${soft(`M${775 + i * 150} 900L${800 + i * 150} 790H${880 + i * 150}L${905 + i * 150} 900z`, '#dcb67c')}`).join('')}
        ${emoji('bucket', 180, 850, 160)}${emoji('crab', 1200, 690, 110)}`,
    }
  }),
  'ice-cream-down': photo('square', (frame) => {
    // The three pale blobs have to follow Mia in the string, or she would hide the ice cream spilt
    // on her.
    const { back, floor } = outside(frame, 'summer', 'noon', 560)
    return {
      back,
      depth: 9,
      front: `${floor}${miaStands(480, 1170, 6, clothes.summer, 'wave', { mouth: 'tongue' })}${emoji('soft-ice-cream', 780, 430, 280, { turn: 18 })}${ball(452, 650, 26, 18, '#ffe9cf')}${ball(560, 610, 18, 14, '#ffe9cf')}${ball(470, 860, 30, 36, '#ffe9cf')}`,
    }
  }),
  paddling: photo('wide', (frame) => {
    // The pool is drawn in two parts around her. The far wall and the water come first, then Mia
    // and the duck, and the near wall last, so that it covers what is below the rim. With the near
    // wall any earlier she would sit in front of the pool instead of in it.
    const { back, floor } = outside(frame, 'summer', 'noon', 470)
    return {
      back,
      front: `${floor}${shadow(640, 930, 470, 60)}${soft(ellipse(640, 770, 450, 110), '#3f8fc6')}${plane(ellipse(640, 775, 405, 84), ['#a4e3f2', '#62bfe0'])}${miaSits(560, 790, 4, { ...clothes.summer, hat: 'sun' }, 'up', { mouth: 'laugh', eyes: 'happy' })}
        ${emoji('duck', 880, 720, 130)}${soft('M190 770Q200 900 330 930Q640 980 950 930Q1080 900 1090 770Q1060 860 640 880Q220 860 190 770z', '#ff8fa3')}${falling(frame, 'bubbles', 24)}`,
    }
  }),
  'strawberry-count': photo('wide', (frame) => {
    // Seven strawberries fall into a row of four at y 800 and a row of three at 874. Each is
    // turned 31 degrees more than the one before, so that they don't look stamped.
    const { back, floor } = outside(frame, 'summer', 'golden', 500)
    return {
      mood: 'warm',
      back,
      front: `${floor}${miaSits(600, 920, 4.9, { colour: '#ffffff', legs: '#8fd3c8', hat: 'sun', motif: 'strawberry' }, 'front', { mouth: 'laugh' })}${ball(560, 620, 26, 17, '#e2324f')}${ball(642, 640, 18, 14, '#e2324f')}
        ${[0, 1, 2, 3, 4, 5, 6].map((i) => emoji('strawberry', 890 + (i % 4) * 76, 800 + Math.floor(i / 4) * 74, 100, { turn: i * 31 })).join('')}`,
    }
  }),
  'tent-night': photo('wide', (frame) => {
    // The fill refers to a gradient with the id glow that isn't created here, so the finished SVG
    // must contain one. The circle comes before Mia and her uncle, and so lights the tent and the
    // fire without washing over the two of them.
    const { back, floor } = outside(frame, 'summer', 'night', 560)
    return {
      mood: 'warm',
      back,
      front: `${floor}${emoji('tent', 380, 640, 620)}${shadow(880, 910, 130)}${emoji('fire', 900, 800, 230)}<circle cx="900" cy="790" r="430" fill="url(#glow)" opacity=".6"/>${miaSits(650, 920, 3.4, clothes.pyjamas, 'front', { mouth: 'oh' })}${at(1150, 930, 2.7, grown({ ...uncle, turn: -5 }))}`,
    }
  }),
  'giraffe-kiss': photo('tall', (frame) => {
    // The fence follows the giraffe and precedes Mia, which puts the animal behind it and her in
    // front. Posts run down to 1360 and rails from -20 to 1020, beyond the frame, so no loose ends
    // show.
    const { back, floor } = outside(frame, 'summer', 'noon', 800)
    return {
      back,
      front: `${floor}${emoji('giraffe', 690, 700, 1050)}${Array.from({ length: 6 }, (_, i) => limb(`M${30 + i * 190} 1080V1360`, 26, '#b98455')).join('')}${limb('M-20 1130H1020M-20 1250H1020', 24, '#c79366')}${at(310, 1290, 4.2, child('girl-light', 'stand', clothes.dungarees, 'wave', { mouth: 'oh', turn: 10 }))}`,
    }
  }),
  'swing-higher': photo('tall', (frame) => {
    // The child is drawn without the shadow that miaSits adds, since it would swing through the
    // air with her. The swing's own angle of 13 comes on top of the tilt of -4 for the whole
    // picture.
    const { back, floor } = outside(frame, 'summer', 'noon', 900)
    return {
      back,
      tilt: -4,
      front: `${floor}${at(520, 900, 4.6, swing(child('girl-light', 'sit', clothes.lemon, 'up', { mouth: 'laugh', eyes: 'happy' }), 240), 13)}`,
    }
  }),
  'sunset-three': photo('wide', (frame) => {
    // The floor is left out, so the figures stand directly against the sea and sky. Giving
    // fromBehind the same colour twice makes each a flat silhouette. The small one is at 690,
    // halfway between the adults at 520 and 860. The casts are needed because each row mixes
    // numbers and a string.
    const { back } = beach(frame, 'sunset', 520, 720)
    return {
      mood: 'warm',
      back,
      front: `${[
        [520, 4.2, '#3a2547'],
        [860, 4.6, '#341f40'],
      ]
        .map(([x, size, colour]) =>
          at(x as number, 1010, size as number, fromBehind(colour as string, colour as string)),
        )
        .join('')}${at(690, 1020, 2.9, fromBehind('#40294d', '#40294d', true))}`,
    }
  }),
  'kite-day': photo('wide', (frame) => {
    // The string ends at 1010, 260, close to the kite's middle at 1060, 230. The kite is drawn
    // afterwards and hides the loose end, so moving it means moving the end of the path too.
    const { back, floor } = outside(frame, 'autumn', 'noon', 620)
    return {
      back,
      front: `${floor}${miaStands(420, 940, 4, clothes.autumn, 'wave', { mouth: 'laugh' })}<path d="M590 560Q820 560 1010 260" fill="none" stroke="#fff" stroke-width="4"/>${emoji('kite', 1060, 230, 300, { flip: true })}${falling(frame, 'leaves', 16)}`,
    }
  }),
  'leaf-pile': photo('square', (frame) => {
    // The leaves follow Mia so that they bury her lap. Their height follows a sine arch, flat near
    // 990 at both ends and up to 730 in the middle. The power of 0.7 pushes leaves towards the top
    // of the heap: a draw of 0.5 becomes about 0.62, so a leaf in the middle lands near 830
    // instead of 860. Each leaf draws three random numbers, for place, height and turn, in that
    // order; adding or swapping a draw reshuffles the pile.
    const { back, floor } = outside(frame, 'autumn', 'golden', 500)
    return {
      mood: 'warm',
      back,
      front: `${floor}${miaSits(500, 900, 5, clothes.autumn, 'up', { mouth: 'laugh', eyes: 'happy' })}${Array.from(
        { length: 95 },
        (_, i) => {
          const x = frame.random()
          return emoji(
            i % 3 ? 'fallen-leaf' : 'maple-leaf',
            130 + x * 740,
            990 - Math.sin(x * 3.14) * 260 * frame.random() ** 0.7,
            120,
            { turn: frame.random() * 360 },
          )
        },
      ).join('')}${falling(frame, 'leaves', 18)}`,
    }
  }),
  'pumpkin-chef': photo('wide', (frame) => ({
    mood: 'warm',
    back: room(frame, { wall: '#e9c79c', window: 'golden', floor: '#b98a5f' }, 620),
    front: `${miaStands(420, 950, 4.5, { colour: '#ff9f43', legs: '#4b5d8a', motif: 'jack-o-lantern' }, 'up', { mouth: 'laugh' })}${at(666, 1150, 3.6, table(440, '#d99a5b'))}${emoji('jack-o-lantern', 840, 660, 360)}${emoji('spoon', 620, 770, 120)}${emoji('mouse', 1150, 750, 130)}`,
  })),
  snowman: photo('tall', (frame) => {
    // The snow is added last and falls in front of both Mia and the snowman.
    const { back, floor } = outside(frame, 'winter', 'winter', 700)
    return {
      mood: 'cool',
      back,
      front: `${floor}${shadow(700, 1190, 230)}${emoji('snowman-without-snow', 700, 940, 600)}${miaStands(280, 1230, 4.4, clothes.winter, 'wave', { mouth: 'laugh' })}${falling(frame, 'snow', 90)}`,
    }
  }),
  'snow-taster': photo('square', (frame) => {
    // A close-up: at scale 7.6 her feet are at 1330 in a frame 1000 high, so her lower part and
    // her shadow fall outside the picture.
    const { back, floor } = outside(frame, 'winter', 'winter', 600)
    return {
      mood: 'cool',
      depth: 10,
      back,
      front: `${floor}${miaStands(500, 1330, 7.6, clothes.winter, 'out', { mouth: 'tongue', eyes: 'closed', turn: -7 })}${falling(frame, 'snow', 120)}`,
    }
  }),
  'second-christmas': photo('wide', (frame) => ({
    mood: 'warm',
    back: `${room(frame, { wall: '#41705f', floor: '#9a6b4c', window: 'night' }, 640)}${lights(frame, ['#ffd98a', '#ff9d7a', '#fff3c9'], 20)}`,
    front: `${emoji('christmas-tree', 1010, 460, 860, { turn: 17 })}${miaSits(470, 930, 4.3, { colour: '#e8556d', legs: '#ffffff', motif: 'star' }, 'up', { mouth: 'oh' })}${at(830, 950, 2.5, cat('sit', 'grinning-cat-with-smiling-eyes'))}
      ${['#ffd54d', '#e8556d', '#8aa9f5'].map((colour, i) => ball(700 + i * 74, 930 + (i % 2) * 24, 25, 25, colour)).join('')}${emoji('wrapped-gift', 170, 860, 210)}`,
  })),
  'cookie-factory': photo('wide', (frame) => ({
    mood: 'warm',
    back: room(frame, { wall: '#e2c3b8', pattern: 'stars', window: 'night', floor: '#b98a5f' }, 620),
    front: `${at(960, 940, 3.7, grown({ ...grandmother, turn: -6 }))}${miaStands(450, 950, 4.5, { colour: '#ffffff', legs: '#e8556d', motif: 'christmas-tree' }, 'out', { mouth: 'tongue' })}${at(666, 1170, 3.6, table(450, '#d99a5b'))}
      ${[0, 1, 2, 3, 4, 5].map((i) => emoji(i % 2 ? 'star' : 'cookie', 360 + i * 108, 800 + (i % 2) * 22, 92)).join('')}`,
  })),
  'hill-panorama': photo('panorama', (frame) => {
    // Emoji are placed by their middle and Mia by her feet, which is why the numbers differ so
    // much. The walkers at 700 and 706 reach down to about 815, close to her 806, so the family
    // shares one path. Resizing a walker means shifting its y as well.
    const { back, floor } = outside(frame, 'summer', 'golden', 560)
    return {
      mood: 'warm',
      depth: 3,
      back,
      front: `${floor}${emoji('man-walking-light', 1690, 700, 230)}${emoji('woman-walking-light', 1490, 706, 215)}${miaStands(1330, 806, 1.1, clothes.summer, 'up')}${emoji('dog', 1130, 770, 100, { flip: true })}${emoji('house-with-garden', 2360, 560, 260)}`,
    }
  }),
  'playground-queue': photo('wide', (frame) => {
    // The friend stands at 520, between Mia at 300 and the slide at 880, so she is the one waiting
    // behind. He is a little higher and smaller than she is, which sets him further back.
    const { back, floor } = outside(frame, 'summer', 'noon', 520)
    return {
      back,
      front: `${floor}${emoji('playground-slide', 880, 590, 720)}${miaStands(300, 930, 3.7, clothes.dungarees, 'up', { mouth: 'laugh' })}${friendStands('boy-medium-dark', 520, 900, 3.5, { colour: '#6ecbb8', legs: '#4b5d8a', shoes: '#ffd54d' }, 'wave')}`,
    }
  }),
} satisfies Record<string, Photo>
