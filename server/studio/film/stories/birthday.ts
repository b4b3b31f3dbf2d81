/*
 * Turns what was entered for a birthday into six scenes. The room, the balloons and the confetti
 * are made once and shared by several scenes, which works because their place follows from the
 * time alone and nothing is kept between frames. Within a scene, later layers cover earlier ones.
 */
import { emoji } from '../../../drawing/emoji.ts'
import { bunting, room } from '../../../drawing/places.ts'
import { at, ball, shadow, soft } from '../../../drawing/shapes.ts'
import { table } from '../../../drawing/things.ts'
import { label } from '../labels.ts'
import { write } from '../lettering.ts'
import { laid, photoScene, printOf } from '../photos.ts'
import { cutOut, drifting, ease, floating, ground, type Layer, middle } from '../stage.ts'
import type { Story } from './story.ts'

const balloon = (colour: string) =>
  cutOut(
    `<path d="M70 176Q60 230 74 290" stroke="#fff" stroke-width="3" fill="none" opacity=".8"/>${soft('M70 168L60 182L80 182z', colour)}${ball(70, 88, 62, 78, colour)}<ellipse cx="48" cy="56" rx="12" ry="20" fill="#fff" opacity=".55" transform="rotate(24 48 56)"/>`,
    140,
    292,
  )

/** Confetti of three colours, which turns as little as real paper does. */
const confetti = (colours: readonly string[]) =>
  Promise.all(
    colours.map((colour, i) =>
      cutOut(
        `<rect x="6" y="10" width="20" height="11" rx="2" fill="${colour}" transform="rotate(${i * 37} 16 16)"/>`,
        32,
      ),
    ),
  )

const hat = (x: number, y: number, turn: number) =>
  at(
    x,
    y,
    1.3,
    `${soft('M-30 0L2 -74L32 -2Q0 9 -30 0z', '#7c6cf0')}${ball(2, -74, 10, 10, '#ffd54d')}${ball(-6, -22, 5, 5, '#fff')}${ball(11, -36, 5, 5, '#fff')}`,
    turn,
  )

/** A party, from the first balloon to the cake. */
export const birthday: Story = async ({ text, photo }) => {
  const colour = text('colour')
  // The name also seeds the random numbers of the ground, so another name may paint another room.
  // Numbers in here count in the 1000 by 1778 drawing, not in film pixels: 1330 ends up about 1034
  // pixels down.
  const parlour = await ground('birthday', (frame) => ({
    depth: 4,
    back: room(frame, { wall: '#fde3d3', floor: '#e3b88d', pattern: 'dots' }, 1330) + bunting(frame, 60, 80),
    front: '',
  }))
  // Nine balloons take the four pictures in turn, so five of them get the chosen colour, which is
  // listed twice.
  const balloons = drifting(await Promise.all([colour, '#fff1c9', colour, '#ffd0d9'].map(balloon)), 9, 62, 'balloons')
  // The speed below zero makes the paper fall while the balloons rise.
  const paper = drifting(await confetti([colour, '#ffd54d', '#6ecbb8', '#c59af2']), 34, -95, 'confetti')
  // The disc is centred at 230, 40 above the middle of this 540 high drawing. With the badge at
  // 620 and the age at 580, both centres meet at 580 once they have full size.
  const badge = await cutOut(
    `${soft('M170 330L150 520L215 470L250 530L262 340z', colour)}${soft('M330 330L350 520L285 470L250 530L238 340z', colour)}${ball(250, 230, 210, 210, colour)}<circle cx="250" cy="230" r="168" fill="#fffdf8"/><circle cx="250" cy="230" r="150" fill="none" stroke="${colour}" stroke-width="6" stroke-dasharray="2 15" stroke-linecap="round"/>`,
    500,
    540,
  )
  const { picture: age } = await write(text('age'), {
    colour: '#251934',
    size: 210,
    width: 270,
    height: 280,
    weight: 800,
  })
  // Grows from 0.7 to full size in 0.9 seconds, then swells and shrinks by 0.03. It is opaque
  // after 0.5 seconds, before it has finished growing.
  const popping = (picture: typeof age, y: number): Layer => ({
    picture,
    at: (time) => ({
      ...middle(picture, 360, y, 0.7 + 0.3 * ease(time / 0.9) + 0.03 * Math.sin(time * 2)),
      opacity: ease(time / 0.5),
    }),
  })
  // Painted from back to front: the table comes after the animals and their hats, and the treat
  // last, so that nothing hides it.
  const feast = await cutOut(
    `${shadow(350, 700, 300, 40)}${emoji('teddy-bear', 130, 320, 250, { turn: -6 })}${emoji('panda', 572, 330, 210, { turn: 6 })}
     ${hat(130, 205, -6)}${hat(580, 258, 6)}${at(350, 600, 2.1, table(300, '#e9b27c', '#ffffff'))}${emoji(text('treat'), 350, 296, 250)}`,
    700,
    760,
  )
  const together = await printOf(await photo('photo3'), 690, 900, { turn: 2 })
  // Where a print is laid, the last number repeats the seconds of its scene, so change both
  // together.
  return [
    {
      seconds: 3.4,
      shows: ['video_title', 'colour'],
      layers: [
        parlour,
        ...balloons,
        ...(await label(text('video_title'), { x: 360, y: 620, width: 600, height: 230 })),
      ],
    },
    { seconds: 2.8, shows: ['age'], layers: [parlour, ...balloons, popping(badge, 620), popping(age, 580), ...paper] },
    await photoScene(photo, 'photo1', 3),
    await photoScene(photo, 'photo2', 3, false),
    { seconds: 3, shows: ['photo3'], layers: [parlour, ...balloons, laid(together, 360, 620, 3)] },
    {
      seconds: 3.8,
      shows: ['name', 'treat'],
      layers: [
        parlour,
        floating(feast, 360, 880, { reach: 4 }),
        ...paper,
        ...(await label(text('name'), { x: 360, y: 290, width: 520, height: 190, from: 1.2 })),
      ],
    },
  ]
}
