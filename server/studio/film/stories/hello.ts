/*
 * Makes a short welcome film of four scenes: a title, two photos by themselves, and the family
 * together. Sky, clouds and the bear on its moon return in the last scene, where the moon is
 * smaller and higher to make room for the print.
 */
import { emoji } from '../../../drawing/emoji.ts'
import { plane } from '../../../drawing/places.ts'
import { label } from '../labels.ts'
import { laid, photoScene, printOf } from '../photos.ts'
import { cutOut, drifting, floating, ground } from '../stage.ts'
import type { Story } from './story.ts'

/** Somebody small has come, and a bear on the moon was there first. */
export const hello: Story = async ({ text, photo }) => {
  const sky = await ground('hello', () => ({
    depth: 0,
    back: `${plane('M0 0H1000V1778H0z', [text('colour'), '#fff3ee'])}<rect width="1000" height="1778" fill="url(#glow)" opacity=".7"/>`,
    front: '',
  }))
  const cloud = await cutOut(emoji('cloud', 140, 140, 270, { opacity: 0.9 }), 280)
  const heart = await cutOut(emoji('pink-heart', 30, 30, 56), 60)
  // The bear is painted after the moon, so that it sits in front of the crescent.
  const moon = await cutOut(
    `${emoji('crescent-moon', 250, 250, 470, { flip: true })}${emoji('teddy-bear', 285, 255, 210, { turn: 24 })}`,
    520,
  )
  // Below zero, so the clouds sink while the hearts rise. At this speed a cloud moves at most 64
  // pixels in the four seconds of the title.
  const clouds = drifting([cloud], 7, -16, 'clouds')
  const together = await printOf(await photo('together'), 690, 820, { turn: -2 })
  return [
    {
      seconds: 4,
      shows: ['video_title', 'colour'],
      layers: [
        sky,
        ...clouds,
        floating(moon, 360, 470, { reach: 16 }),
        ...(await label(text('video_title'), { x: 360, y: 930, width: 580, height: 210 })),
      ],
    },
    await photoScene(photo, 'first', 3.6),
    await photoScene(photo, 'tiny', 3.6, false),
    {
      seconds: 4.8,
      shows: ['together'],
      layers: [
        sky,
        ...clouds,
        ...drifting([heart], 12, 46, 'hearts'),
        floating(moon, 360, 270, { reach: 12, scale: 0.62 }),
        laid(together, 360, 760, 4.8),
      ],
    },
  ]
}
