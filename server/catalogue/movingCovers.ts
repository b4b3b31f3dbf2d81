import { readFileSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { milestoneAlbums, milestoneCover } from '../albums/milestones/index.ts'
import type { Context } from '../context.ts'
import { caching } from '../media/storage.ts'

const path = '/moving-covers/'

/** The first card of each milestone album moves when it is suggested. */
const moving = new Set(milestoneAlbums.map(({ cards }) => cards[0]?.shows))

/** The address of a drawing as an animation, if it is one of those that move. */
export const movingCoverUrl = (drawing: string | undefined, { origin }: Pick<Context, 'origin'>) =>
  moving.has(drawing) ? `${origin}${path}${drawing}.json` : null

export const answerMovingCovers =
  ({ storage }: Pick<Context, 'storage'>) =>
  (_: IncomingMessage, response: ServerResponse, name: string) => {
    const drawing = name.replace(/\.json$/, '')
    if (!moving.has(drawing)) return response.writeHead(404).end()
    const picture = readFileSync(storage.file(milestoneCover(drawing))).toString('base64')
    response.writeHead(200, { 'content-type': 'application/json', 'cache-control': caching })
    response.end(JSON.stringify(swaying(picture)))
  }

const side = 360
const frames = 90
const still = (k: number | number[]) => ({ a: 0, k })
const softly = { i: { x: [0.5], y: [1] }, o: { x: [0.5], y: [0] } }

/** A picture that sways on its foot, over and over, in the Lottie format. */
const swaying = (picture: string) => ({
  ...{ v: '5.7.0', fr: 30, ip: 0, op: frames, w: side, h: side },
  assets: [{ id: 'drawing', w: side, h: side, u: '', p: `data:image/png;base64,${picture}`, e: 1 }],
  layers: [
    {
      ...{ ddd: 0, ind: 1, ty: 2, nm: 'drawing', refId: 'drawing', sr: 1, ao: 0, ip: 0, op: frames, st: 0, bm: 0 },
      ks: {
        o: still(100),
        r: { a: 1, k: [-4, 4, -4].map((angle, i) => ({ t: (i * frames) / 2, s: [angle], ...softly })) },
        p: still([side / 2, side, 0]),
        a: still([side / 2, side, 0]),
        s: still([90, 90, 100]),
      },
    },
  ],
})
