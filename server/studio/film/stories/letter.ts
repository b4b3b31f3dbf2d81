/*
 * Lays out a letter as scenes on one checked cloth: the envelope with the title, three photos,
 * then the message with its signature. The cloth and two bunches of flowers lie beneath the other
 * layers wherever they are used. The message decides how long the last scene lasts, but it never
 * gets less than 8.6 seconds.
 */
import { emoji } from '../../../drawing/emoji.ts'
import { blanket } from '../../../drawing/places.ts'
import { label, readingTime } from '../labels.ts'
import { laid, photoScene, printOf } from '../photos.ts'
import { cutOut, drifting, ease, ground, type Layer, middle } from '../stage.ts'
import type { Story } from './story.ts'

/** An envelope on a blanket, and what was in it. */
export const letter: Story = async ({ text, photo }) => {
  const cloth = await ground('letter', (frame) => ({ depth: 0, back: blanket(frame, '#f3c9bd', 'check'), front: '' }))
  // The remainder scatters the heights without random numbers: the left bunch has its flowers at
  // 90, 127, 164, 121 and 158. The right one lies 10 lower, with each flower mirrored.
  const flowers = (corner: 'left' | 'right') => {
    const side = corner === 'left' ? 0 : 1
    return cutOut(
      ['tulip', 'blossom', 'rose', 'hibiscus', 'blossom']
        .map((name, i) =>
          emoji(name, 70 + i * 52, 90 + ((i * 37) % 80) + side * 10, 120 - i * 7, { turn: (i - 2) * 24, flip: !!side }),
        )
        .join(''),
      360,
      250,
    )
  }
  const [left, right] = await Promise.all([flowers('left'), flowers('right')])
  const still = (picture: typeof left, x: number, y: number): Layer => ({
    picture,
    at: (time) => middle(picture, x + 3 * Math.sin(time * 0.5), y, 1),
  })
  // Bottom left and top right, each partly outside the frame, so that the middle stays free.
  const bloom = [still(left, 130, 1190), still(right, 600, 80)]
  const heart = await cutOut(emoji('red-heart', 26, 26, 48), 52)
  const envelope = await cutOut(emoji('love-letter', 240, 240, 460), 480)
  // May be empty. Then the message sits at 640, the middle of the frame, and no signature is made.
  // Otherwise it moves up to 560 and ends at 940, just above the signature, which begins at 950.
  const from = text('from')
  const scene = async (key: string, turn: number) => ({
    seconds: 3.2,
    shows: [key],
    layers: [cloth, ...bloom, laid(await printOf(await photo(key), 670, 1000, { turn }), 360, 640, 3.2)],
  })
  // In the last scene the hearts replace the opacity that drifting gives them: they are invisible
  // for 4 seconds and fully there after 5.5, so that reading can begin undisturbed.
  return [
    {
      seconds: 3.8,
      shows: ['video_title'],
      layers: [
        cloth,
        ...bloom,
        {
          picture: envelope,
          // Starts 60 pixels too low and settles at 470 after 1.4 seconds; halfway, at 0.7, it is
          // at 500.
          at: (time) => middle(envelope, 360, 470 + 60 * (1 - ease(time / 1.4)), 1 + 0.02 * Math.sin(time * 1.6)),
        },
        ...(await label(text('video_title'), { x: 360, y: 860, width: 590, height: 210 })),
      ],
    },
    await scene('photo1', -2),
    await scene('photo2', 2),
    await photoScene(photo, 'photo3', 3.2),
    {
      seconds: Math.max(8.6, readingTime(text('message'))),
      shows: ['message', 'from'],
      layers: [
        cloth,
        ...bloom,
        ...drifting([heart], 7, 40, 'hearts').map(
          (layer): Layer => ({ ...layer, at: (time) => ({ ...layer.at(time), opacity: ease((time - 4) / 1.5) }) }),
        ),
        ...(await label(text('message'), {
          x: 360,
          y: from ? 560 : 640,
          width: 640,
          height: 760,
          size: 54,
          weight: 500,
        })),
        ...(from
          ? await label(from, {
              x: 360,
              y: 1050,
              width: 560,
              height: 200,
              size: 60,
              paper: '#e8556d',
              ink: '#ffffff',
              from: 2.6,
            })
          : []),
      ],
    },
  ]
}
