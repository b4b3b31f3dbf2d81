/*
 * Tells of growing up through six photos, with a sunflower that is taller in each scene where it
 * appears. The light of the meadow moves from morning through noon to golden. The flower's age is
 * a plain number chosen per scene; it sets stem, leaves and head together, and has nothing to do
 * with the age of the child.
 */
import { emoji } from '../../../drawing/emoji.ts'
import { hills, ground as meadow, type Sky, sky } from '../../../drawing/places.ts'
import { limb, shadow, soft } from '../../../drawing/shapes.ts'
import { label } from '../labels.ts'
import { laid, photoScene, printOf } from '../photos.ts'
import { cutOut, drifting, ease, ground, type Layer } from '../stage.ts'
import type { Story } from './story.ts'

const field = (kind: Sky) =>
  ground(`growing ${kind}`, (frame) => ({
    depth: 3,
    back: sky(frame, kind) + hills(frame, 'summer', 1180),
    front: meadow(frame, 'summer', 1240),
  }))

/** A sunflower, from its first two leaves to taller than a child. */
function sunflower(age: number) {
  // The stem gains 84 pixels for each unit of age, and the leaves sit 84 apart. Age 2 gives a stem
  // of 228 and three leaves. Age 6 gives 564, and the head then begins 6 pixels below the top of
  // the 700 high drawing, so a greater age would soon be cut off.
  const high = 60 + age * 84
  const leaves = Array.from({ length: Math.round(1 + age) }, (_, i) => {
    const y = 690 - 34 - i * 84
    const side = i % 2 ? 1 : -1
    return soft(
      `M150 ${y}Q${150 + side * 40} ${y - 50} ${150 + side * 92} ${y - 34}Q${150 + side * 60} ${y + 8} 150 ${y}z`,
      '#5fae4b',
    )
  }).join('')
  // Age 1 is the seedling alone, without stem or leaves; the flower needs an age above 1.
  const head = age > 1 ? emoji('sunflower', 150, 690 - high - 12, 60 + age * 26) : emoji('seedling', 150, 690 - 62, 170)
  return `${shadow(150, 692, 70)}${age > 1 ? limb(`M150 688Q${142 + age} ${690 - high / 2} 150 ${690 - high}`, 9 + age, '#5fae4b') + leaves : ''}${head}`
}

/** Rises out of the ground a little while one looks. */
const rising = async (age: number, x: number, y = 1250): Promise<Layer> => {
  const picture = await cutOut(sunflower(age), 300, 700)
  return {
    picture,
    // The foot of the plant, at 150 and 692 in its drawing, stays on x and y while the scale goes
    // from 0.86 to 1. Without that correction it would lift off the ground as it grows.
    at: (time) => {
      const scale = 0.86 + 0.14 * ease(time / 3)
      return { scale, x: x - 150 * scale, y: y - 692 * scale }
    },
  }
}

/** From the first days to today, while a sunflower grows. */
export const growing: Story = async ({ text, photo }) => {
  const [morning, noon, golden] = await Promise.all([field('morning'), field('noon'), field('golden')])
  const butterfly = await cutOut(emoji('butterfly', 26, 26, 48), 52)
  const print = async (key: string, turn: number) => printOf(await photo(key), 650, 900, { turn })
  const friends = await cutOut(
    `${shadow(110, 226, 90)}${shadow(330, 230, 70)}${emoji('rabbit', 110, 130, 210)}${emoji('hedgehog', 330, 165, 150)}`,
    430,
    250,
  )
  // Above the middle of the frame, which is 640, to leave room for the flower. The scene and its
  // print must agree on it.
  const photoAt = 540
  // The flower comes after the print and so stands in front of it. Its x changes between 600 and
  // 120, so that it switches sides from photo to photo.
  const scene = async (back: Layer, key: string, turn: number, age: number, x: number) => ({
    seconds: 2.9,
    shows: [key],
    photoAt,
    layers: [back, laid(await print(key, turn), 360, photoAt, 2.9), await rising(age, x)],
  })
  return [
    {
      seconds: 3.1,
      shows: ['video_title'],
      layers: [
        morning,
        await rising(1, 360, 1130),
        ...drifting([butterfly], 3, 22, 'first'),
        ...(await label(text('video_title'), { x: 360, y: 480, width: 600, height: 230 })),
      ],
    },
    await scene(morning, 'photo1', -1.5, 1.6, 600),
    await scene(morning, 'photo2', 1.5, 2, 120),
    await scene(noon, 'photo3', -1, 2.4, 600),
    await scene(noon, 'photo4', 1.5, 2.8, 120),
    await scene(golden, 'photo5', -1.5, 3.2, 600),
    await photoScene(photo, 'photo6', 3),
    {
      seconds: 3.4,
      shows: ['name'],
      layers: [
        golden,
        await rising(6, 190, 1170),
        { picture: friends, at: () => ({ x: 270, y: 950 }) },
        ...drifting([butterfly], 4, 22, 'last'),
        ...(await label(text('name'), { x: 360, y: 260, width: 520, height: 190, from: 1.2 })),
      ],
    },
  ]
}
