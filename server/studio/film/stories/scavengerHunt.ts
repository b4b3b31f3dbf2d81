/*
 * Leads over a painted map: a title with a compass, four photos that each get a pin, and an open
 * chest with the chosen treasure. The map is painted once and lies at the back of all six scenes.
 * The scene of a find is put together in one place, where its number decides the tilt of the print
 * and the colour of the pin.
 */
import { emoji } from '../../../drawing/emoji.ts'
import { plane } from '../../../drawing/places.ts'
import { ellipse, limb, shadow, soft } from '../../../drawing/shapes.ts'
import { label } from '../labels.ts'
import { laid, printOf } from '../photos.ts'
import { cutOut, drifting, ease, floating, ground, type Layer, middle } from '../stage.ts'
import type { Story } from './story.ts'

/** Over the map from one find to the next, and to the chest. */
export const scavengerHunt: Story = async ({ text, photo }) => {
  // The trail is a dashed line whose dashes are so short that the round ends turn them into dots.
  // Names, x and y of the landmarks are three lists matched by position: the castle, fourth in
  // each, stands at 860 and 880. A new landmark needs an entry in all three.
  const map = await ground('hunt', ({ width, height, random }) => ({
    depth: 0,
    mood: 'warm',
    back: `${plane(`M0 0H${width}V${height}H0z`, ['#f6e3b8', '#e9c98c'])}
      ${Array.from({ length: 26 }, () => `<path d="${ellipse(random() * width, random() * height, random.between(30, 150), random.between(20, 90))}" fill="#b98746" opacity=".07"/>`).join('')}
      <path d="M150 1700Q840 1560 700 1260T260 900T760 560T380 130" fill="none" stroke="#c8553d" stroke-width="14" stroke-dasharray="2 36" stroke-linecap="round"/>`,
    front: [
      'evergreen-tree',
      'deciduous-tree',
      'mountain',
      'castle',
      'sailboat',
      'camping',
      'compass',
      'evergreen-tree',
      'palm-tree',
      'house-with-garden',
    ]
      .map((name, i) =>
        emoji(
          name,
          [110, 880, 130, 860, 900, 110, 880, 480, 120, 560][i] as number,
          [140, 240, 620, 880, 1420, 1180, 1690, 1480, 1560, 330][i] as number,
          150,
        ),
      )
      .join(''),
  }))
  // There are four colours, so the number must be from 0 to 3.
  const pin = (i: number) =>
    cutOut(
      `${shadow(60, 150, 26)}${soft('M60 150Q14 92 14 58A46 46 0 1 1 106 58Q106 92 60 150z', ['#e8556d', '#5b8def', '#4fb6a5', '#f0912f'][i] as string)}<circle cx="60" cy="56" r="24" fill="#fff"/>${emoji('glowing-star', 60, 56, 38)}`,
      120,
      164,
    )
  const find = async (key: string, i: number) => {
    const print = await printOf(await photo(key), 660, 980, { turn: i % 2 ? 2 : -2 })
    const mark = await pin(i)
    const dropped: Layer = {
      picture: mark,
      // The pin waits unseen for half a second, then falls 130 pixels and lands at second 1. At
      // 0.75 it is still 65 too high. Its place is reckoned from the height of the print, so the
      // tip ends 58 pixels below the upper edge, whatever shape the photo has: for a height of
      // 980, at 228.
      at: (time) => ({
        x: 300,
        y: 640 - print.height / 2 - 74 - 130 * (1 - ease((time - 0.5) / 0.5)),
        opacity: ease((time - 0.5) / 0.3),
      }),
    }
    return { seconds: 3, shows: [key], layers: [map, laid(print, 360, 660, 3), dropped] }
  }
  // The order makes the chest look open: lid, glow and treasure come first, then the front, which
  // starts at 256 and hides the lowest 27 pixels of the treasure's square.
  const chest = await cutOut(
    `${shadow(270, 446, 260, 34)}${soft('M44 262L78 40Q82 6 120 6L420 6Q458 6 462 40L496 262z', '#6b4030')}${limb('M80 30Q84 12 120 12L420 12Q456 12 460 30', 16, '#f2b63c')}
     <ellipse cx="270" cy="170" rx="210" ry="170" fill="url(#glow)"/>${emoji(text('treasure'), 270, 158, 250)}
     ${soft('M24 256L516 256L500 432Q498 446 480 446L60 446Q42 446 40 432z', '#a86f45')}${limb('M28 258L512 258', 24, '#f2b63c')}${limb('M270 262L270 326', 46, '#f2b63c')}`,
    540,
    490,
  )
  const compass = await cutOut(emoji('compass', 130, 130, 250), 260)
  const spark = await cutOut(emoji('sparkles', 40, 40, 74), 80)
  // The finds are made one after the other, as each is awaited inside the list.
  return [
    {
      seconds: 3.4,
      shows: ['video_title'],
      layers: [
        map,
        floating(compass, 360, 370, { reach: 12 }),
        ...(await label(text('video_title'), { x: 360, y: 640, width: 600, height: 240, paper: '#fffaf0' })),
      ],
    },
    await find('round', 0),
    await find('yellow', 1),
    await find('tiny', 2),
    await find('funny', 3),
    {
      seconds: 3.6,
      shows: ['treasure'],
      layers: [
        map,
        { picture: chest, at: (time) => middle(chest, 360, 660, 0.9 + 0.1 * ease(time / 1.2)) },
        ...drifting([spark], 12, 70, 'sparks'),
      ],
    },
  ]
}
