import { emoji } from '../../../seed/painting/emoji.ts'
import { bundle } from '../../../seed/painting/people.ts'
import { plane } from '../../../seed/painting/places.ts'
import { at } from '../../../seed/painting/shapes.ts'
import { label } from '../labels.ts'
import { laid, photoScene, printOf } from '../photos.ts'
import { cutOut, drifting, floating, ground } from '../stage.ts'
import type { Story } from './story.ts'

/** A newborn comes down from the sky on a moon. */
export const hello: Story = async ({ text, photo }) => {
  const colour = text('colour')
  const sky = await ground('hello', () => ({
    depth: 0,
    back: `${plane('M0 0H1000V1778H0z', [colour, '#fff3ee'])}<rect width="1000" height="1778" fill="url(#glow)" opacity=".7"/>`,
    front: '',
  }))
  const cloud = await cutOut(emoji('cloud', 140, 140, 270, { opacity: 0.9 }), 280)
  const heart = await cutOut(emoji('pink-heart', 30, 30, 56), 60)
  const moon = await cutOut(
    `${emoji('crescent-moon', 250, 250, 470, { flip: true })}${at(262, 285, 1.55, bundle('#fff6e8', { eyes: 'closed' }, 'red-heart'), 64)}`,
    520,
  )
  const clouds = drifting([cloud], 7, -16, 'clouds')
  const [together, ...others] = await Promise.all(['together', 'first', 'tiny'].map(photo))
  const print = await printOf(together as never, 640, 900, { turn: -2 })
  return [
    { seconds: 4, layers: [sky, ...clouds, floating(moon, 360, 470, { reach: 16 }), ...(await label(text('video_title'), { x: 360, y: 930, width: 580, height: 210 }))] },
    await photoScene(others[0] as never, 3.6),
    await photoScene(others[1] as never, 3.6, false),
    { seconds: 4.8, layers: [sky, ...clouds, ...drifting([heart], 14, 46, 'hearts'), laid(print, 360, 610, 4.8)] },
  ]
}
