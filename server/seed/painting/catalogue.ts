/*
 * Turns the catalogue's lists of avatars, covers, badges, stickers and tips into painting jobs.
 * paintCatalogue only collects functions; nothing is drawn or written until one of them is called
 * with a folder. Each job then fetches its sprite, or draws an SVG around it, and saves the result
 * under the place that placeOf gives for its key. The jobs share no changing state, so none
 * depends on another having run.
 */
import { writeFile } from 'node:fs/promises'
import sharp from 'sharp'
import { badgeOf, goals } from '../../achievements/goals.ts'
import { covers, defaultAvatars, milestoneCovers, type Offered, stickers } from '../../catalogue/offers.ts'
import { infoTips } from '../../discover/tips.ts'
import { spriteOf, withSprites } from '../../drawing/emoji.ts'
import { sharedLight } from '../../drawing/shapes.ts'
import { animation, type Moving } from './animation.ts'
import { bust, head } from './people.ts'
import { placeOf, type Work } from './work.ts'

/**
 * A tip yields two jobs, a thumbnail of the first thing it shows, at 160 instead of the usual 360,
 * and the animation with all its things. Position in defaultAvatars matters, as it picks the
 * colours; reordering that list repaints the avatars.
 */
export const paintCatalogue = (): Work[] => [
  ...defaultAvatars.map((avatar, i) => paintAvatar(avatar, i)),
  ...covers.map(({ key, shows }) => paintCutOut(key, shows)),
  ...milestoneCovers.map(({ key, shows }) => paintCutOut(key, shows)),
  ...goals.map(({ shows }) => paintBadge(badgeOf(shows), shows)),
  ...stickers.flatMap((category) => category.stickers.map(({ key, shows }) => paintSticker(key, shows))),
  ...infoTips.flatMap((tip) => [
    paintCutOut(tip.thumbnail, tip.shows[0] as string, 160),
    (folder: string) => paintTip(placeOf(folder, tip.animation), tip),
  ]),
]

/**
 * Light and deep end of the gradient behind an avatar, used in turn.
 */
const grounds = [
  ['#ffe0ec', '#f7b4cf'],
  ['#dcecff', '#a9c8f7'],
  ['#e9e0ff', '#c3aef5'],
  ['#fff0c9', '#ffd27d'],
  ['#d9f4ea', '#9fdcc6'],
  ['#ffe4d3', '#ffbe98'],
]
/**
 * As many as there are grounds, so a ground and a shirt stay paired however long the list of
 * avatars grows.
 */
const shirts = ['#7c6cf0', '#ff8fa3', '#ffc145', '#4fb6a5', '#5b8def', '#f5f1ff']

/**
 * The hyphen is part of the test: girl-light counts as a person, a bare girl does not. The answer
 * decides both the figure and where its shadow lies.
 */
const isPerson = (shows: string) => /^(baby|girl|boy|child)-/.test(shows)

const paintAvatar =
  ({ key, shows }: Offered, i: number): Work =>
  async (folder) => {
    // The remainder starts the colours over: avatar 6 gets the same ground as avatar 0.
    const [light, deep] = grounds[i % grounds.length] as [string, string]
    // The shift by 2 keeps shirt and ground from sharing an index. Avatar 0 stands on the pink
    // ground with shirt 2, #ffc145; avatar 4 takes shirt 0.
    const figure = isPerson(shows) ? bust(shows, shirts[(i + 2) % shirts.length] as string) : head(shows, 50, 52, 68)
    // Drawn on a 100 by 100 grid. A person's shadow is centred at 102, below the lower edge, so
    // just its upper rim shows; a lone head has its shadow in full view at 86.
    const drawn = `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600" viewBox="0 0 100 100">${sharedLight}
      <defs><radialGradient id="soft" cx=".4" cy=".3" r=".8"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/>
      </radialGradient></defs><rect width="100" height="100" fill="url(#soft)"/>
      <circle cx="18" cy="24" r="15" fill="#fff" opacity=".22"/><circle cx="88" cy="70" r="22" fill="#fff" opacity=".16"/>
      <ellipse cx="50" cy="${isPerson(shows) ? 102 : 86}" rx="34" ry="8" fill="url(#ground)"/>${figure}</svg>`
    // The 6 is the number of pixels per unit, 600 / 100, and has to follow if either changes. The
    // unlimited option lifts the parser's size limits for the SVG, and flatten drops the alpha
    // channel, which JPEG can't hold.
    const picture = sharp(Buffer.from(await withSprites(drawn, 6)), { unlimited: true }).flatten()
    const sizes = { '.jpg': 600, '_middle.jpg': 600, '_squared.jpg': 400, '_small.jpg': 300 }
    // Every size is a clone of the same pipeline, so the SVG and its sprites are put together
    // once.
    await Promise.all(
      Object.entries(sizes).map(([ending, side]) =>
        picture
          .clone()
          .resize(side)
          .jpeg({ quality: 86 })
          .toFile(placeOf(folder, key, ending)),
      ),
    )
  }

/**
 * The sprite's bytes go to disk as they come from spriteOf, without another encoding.
 */
const paintCutOut =
  (key: string, shows: string, side = 360): Work =>
  async (folder) =>
    writeFile(placeOf(folder, key), await spriteOf(shows, side))

/** Large enough for the middle of a screen, with few enough colours to come quickly. */
const paintBadge =
  (key: string, shows: string): Work =>
  async (folder) =>
    sharp(await spriteOf(shows, 512))
      .png({ palette: true, quality: 95 })
      .toFile(placeOf(folder, key))

/** A thing with the white edge along which it was cut out. */
const paintSticker =
  (key: string, shows: string): Work =>
  async (folder) => {
    const side = 320
    // Free space on each side, into which the blurred edge can spread without being cut off. The
    // finished sticker measures 320 + 2 * 20 = 360.
    const room = 20
    const clear = { r: 255, g: 255, b: 255, alpha: 0 }
    const thing = await sharp(await spriteOf(shows, side))
      .extend({ top: room, bottom: room, left: room, right: room, background: clear })
      .png()
      .toBuffer()
    // Makes the mask of the white paper. Blurring the alpha channel carries it beyond the outline,
    // and linear computes 14 * v - 70, held between 0 and 255: a blurred value of 5 or less turns
    // fully clear, 15 gives 140, and 24 or more is solid. The narrow band between them keeps the
    // edge smooth. Raw output with its info is needed for joining it as a channel below.
    const edge = await sharp(thing)
      .extractChannel('alpha')
      .blur(8)
      .linear(14, -70)
      .raw()
      .toBuffer({ resolveWithObject: true })
    const width = side + 2 * room
    // White everywhere, with the mask as its alpha. Width and height must equal those of the mask,
    // which holds as long as the sprite is a square of side. Light compression will do, as the
    // buffer is read again at once.
    const paper = await sharp({ create: { width, height: width, channels: 3, background: 'white' } })
      .joinChannel(edge.data, { raw: edge.info })
      .png({ compressionLevel: 1 })
      .toBuffer()
    // The thing goes on top of the paper, so white shows only around it and through its clear
    // parts.
    await sharp(paper)
      .composite([{ input: thing }])
      .png({ compressionLevel: 7 })
      .toFile(placeOf(folder, key))
  }

async function paintTip(file: string, { shows, colour }: (typeof infoTips)[number]) {
  // The first thing is the main one and gets the middle; the others take the places around it.
  const [first = '', ...others] = shows
  // Three places, so a tip can show four things at most. A fifth would find no position here.
  const around = [
    { x: 92, y: 120, size: 92 },
    { x: 318, y: 150, size: 84 },
    { x: 322, y: 392, size: 92 },
  ]
  // The main thing comes last because animation puts the last of the list on top. The others start
  // a third of a round apart, at 0, 0.33 and 0.67, so they don't bob together.
  const things: Moving[] = [
    ...others.map((name, i) => ({ name, ...(around[i] as { x: number; y: number; size: number }), phase: i / 3 })),
    { name: first, x: 196, y: 256, size: 190, phase: 0.5 },
  ]
  await writeFile(file, JSON.stringify(await animation(colour, things)))
}
