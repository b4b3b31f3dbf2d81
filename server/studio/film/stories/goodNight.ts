/*
 * Builds a bedtime film: a title with the sleeping friend, three photos, and an ending that
 * depends on whether a message was entered. One night ground, one set of stars and one drawing of
 * the sleeper serve all the scenes that need them. Everything that moves is worked out from the
 * time of the scene.
 */
import { emoji } from '../../../drawing/emoji.ts'
import { hills, sky } from '../../../drawing/places.ts'
import { randomOf } from '../../../drawing/random.ts'
import { at, shadow, soft } from '../../../drawing/shapes.ts'
import { cushion } from '../../../drawing/things.ts'
import { label, readingTime } from '../labels.ts'
import { laid, printOf } from '../photos.ts'
import { cutOut, floating, ground, type Layer, middle, width } from '../stage.ts'
import type { Story } from './story.ts'

/** The day ends: a bath, a story, and a friend who is asleep already. */
export const goodNight: Story = async ({ text, photo }) => {
  // The moon of the painted sky is taken out because a floating one is added as a layer. Both
  // replacements match exact text: if the sky wrote its moon differently, nothing would be removed
  // and two moons would show. The dark veil in front dims the ground only, as the stars are layers
  // above it.
  const night = await ground('good night', (frame) => ({
    depth: 2,
    mood: 'cool',
    back:
      sky(frame, 'night').replace(/<image href="crescent-moon"[^>]*>/, '') +
      hills(frame, 'winter', 1560).replaceAll('#ffffff', '#4a4a8f'),
    front: '<rect width="1000" height="1778" fill="#1b1650" opacity=".28"/>',
  }))
  const star = await cutOut(emoji('glowing-star', 30, 30, 56), 60)
  const moon = await cutOut(emoji('full-moon-face', 100, 100, 190), 200)
  const random = randomOf('stars')
  const twinkling = Array.from({ length: 16 }, (): Layer => {
    // Each call moves the seeded generator on, so changing the order of these four reshuffles the
    // whole sky.
    const [x, y, size, phase] = [random() * width, random() * 1280, random.between(0.25, 0.9), random() * 6]
    return {
      picture: star,
      // Opacity swings between 0.1 and 1, so a star never goes out completely.
      at: (time) => ({ ...middle(star, x, y, size), opacity: 0.55 + 0.45 * Math.sin(time * 1.3 + phase) }),
    }
  })
  const stars = [...twinkling, floating(moon, 590, 150, { reach: 5 })]
  // The blanket is painted after the friend and covers the lower part of it.
  const sleeper = await cutOut(
    `${shadow(270, 420, 240, 30)}${at(270, 300, 3.6, cushion('#fff6ec'))}${emoji(text('friend'), 270, 165, 250, { turn: -8 })}
     ${soft('M20 270Q140 205 270 226Q400 205 520 270Q548 400 500 420L40 420Q-8 400 20 270z', '#8f7fe0')}
     ${[90, 190, 290, 390, 470].map((x, i) => emoji('glowing-star', x, i % 2 ? 310 : 362, 40)).join('')}`,
    540,
    450,
  )
  // Scales around a point 420 pixels below the top of the picture, so the sleeper swells upwards
  // and does not slide. At scale 1.012 and y 690 the top moves to 684.96, and that point stays at
  // 1110.
  const breathing = (y: number): Layer => ({
    picture: sleeper,
    at: (time) => {
      const scale = 1 + 0.012 * Math.sin(time * 1.7)
      return { scale, x: 360 - 270 * scale, y: y + 420 * (1 - scale) }
    },
  })
  const scene = async (key: string, turn: number) => ({
    seconds: 3,
    shows: [key],
    layers: [night, ...stars, laid(await printOf(await photo(key), 690, 960, { turn }), 360, 600, 3)],
  })
  const wish = text('message')
  // With a message, the last scene lasts at least 5.4 seconds and longer if reading takes longer;
  // the sleeper shrinks to 0.8 to fit below the text. An empty message gives a short scene without
  // words instead.
  return [
    {
      seconds: 3.6,
      shows: ['video_title', 'friend'],
      layers: [
        night,
        ...stars,
        breathing(690),
        ...(await label(text('video_title'), { x: 360, y: 430, width: 590, height: 220, paper: '#fff9ea' })),
      ],
    },
    await scene('photo1', -1.5),
    await scene('photo2', 1.5),
    await scene('photo3', -1),
    ...(wish
      ? [
          {
            seconds: Math.max(5.4, readingTime(wish)),
            shows: ['message'],
            layers: [
              night,
              ...stars,
              floating(sleeper, 360, 1010, { reach: 3, scale: 0.8 }),
              ...(await label(wish, {
                x: 360,
                y: 525,
                width: 620,
                height: 580,
                size: 50,
                paper: '#fff9ea',
                weight: 500,
              })),
            ],
          },
        ]
      : [{ seconds: 3.4, shows: [], layers: [night, ...stars, breathing(480)] }]),
  ]
}
