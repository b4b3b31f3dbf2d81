/*
 * Lists the jobs that paint the product pictures, two signs for each brand, and one banner. A job
 * does nothing until it is called with a folder; it then builds its SVG, has sharp turn it into
 * pixels and writes the file where `placeOf` puts its key. The jobs share no state, so they can
 * run in any order or at once.
 */
import sharp from 'sharp'
import { lettering } from '../../../src/assets/lettering.ts'
import { type Brand, brands, logoOf } from '../../discover/brands.ts'
import { bannerPicture, pictureOf, products } from '../../discover/products.ts'
import { emoji, spriteOf, withSprites } from '../../drawing/emoji.ts'
import { sharedLight } from '../../drawing/shapes.ts'
import { placeOf, type Work } from './work.ts'

/** What the products look like, and the signs of those who make them. */
export const paintProducts = (): Work[] => [
  ...products.map(
    (product): Work =>
      async (folder) =>
        sharp(await spriteOf(product.shows, 480))
          .png({ palette: true })
          .toFile(placeOf(folder, pictureOf(product))),
  ),
  ...(Object.keys(brands) as Brand[]).map((brand) => paintLogos(brand)),
  paintBanner,
]

/** A paper label with the whole name, and a disc with its first letter. */
const paintLogos =
  (brand: Brand): Work =>
  async (folder) => {
    const { ink } = brands[brand]
    const { wide, round } = logoOf(brand)
    const name = lettering(brand)
    // Leaves 28 units on either side of the name, which is why the view box begins at -28. The
    // baseline is at 0, with 78 units above it and 34 below: 112 in all.
    const width = name.width + 56
    await save(
      placeOf(folder, wide),
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="112" viewBox="-28 -78 ${width} 112">
        <rect x="-28" y="-78" width="${width}" height="112" rx="34" fill="#fff"/>${written(name.strokes, ink, 10)}</svg>`,
    )
    const first = lettering(brand.charAt(0))
    // The disc is 100 units wide with 0, 0 in its middle, so half the letter's width centres it.
    // The baseline lies 20 below the middle, but only 10 for a q, whose tail needs the room. A new
    // brand whose first letter also hangs below the line has to be added to that condition.
    await save(
      placeOf(folder, round),
      `<svg xmlns="http://www.w3.org/2000/svg" width="192" height="192" viewBox="-50 -50 100 100">
        <circle r="50" fill="${ink}"/><g transform="translate(${-first.width / 2} ${brand.startsWith('q') ? 10 : 20})">
        ${written(first.strokes, '#fff', 10)}</g></svg>`,
    )
  }

const save = (file: string, drawn: string) => sharp(Buffer.from(drawn)).png().toFile(file)

/**
 * The letters are lines without a filling, so `width` sets how bold they look. Each path starts at
 * its own origin, and `x` moves it to its place in the word.
 */
const written = (strokes: ReturnType<typeof lettering>['strokes'], ink: string, width: number) =>
  `<g fill="none" stroke="${ink}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round">
    ${strokes.map(({ d, x }) => `<path d="${d}" transform="translate(${x})"/>`).join('')}</g>`

/** Night over the clouds. Its lower part stays dark and quiet: that is where words come. */
const paintBanner: Work = async (folder) => {
  // Painted from back to front: sky, glow, stars, moon, clouds and bear, then `dusk` over all of
  // them. That one is clear down to half the height and reaches its full .86 at 82 %, about 93 of
  // the 114 units.
  const drawn = `<svg xmlns="http://www.w3.org/2000/svg" width="1080" height="1232" viewBox="0 0 100 114">${sharedLight}
    <defs><linearGradient id="night" x2="0" y2="1"><stop stop-color="#6a55bd"/><stop offset=".55" stop-color="#8a6fd0"/>
    <stop offset="1" stop-color="#3b2770"/></linearGradient>
    <linearGradient id="dusk" x2="0" y2="1"><stop offset=".5" stop-color="#2c1a5c" stop-opacity="0"/>
    <stop offset=".82" stop-color="#2c1a5c" stop-opacity=".86"/></linearGradient></defs>
    <rect width="100" height="114" fill="url(#night)"/>
    <circle cx="55" cy="38" r="44" fill="url(#glow)" opacity=".55"/>
    ${emoji('star', 14, 15, 6, { turn: -14 })}${emoji('star', 88, 12, 4.6, { turn: 12 })}${emoji('star', 91, 47, 5.4, { turn: 20 })}
    ${emoji('star', 31, 8, 3.4)}${emoji('star', 10, 43, 4, { turn: 10 })}${emoji('star', 72, 7, 3)}
    ${emoji('crescent-moon', 55, 37, 50, { turn: -8 })}
    ${emoji('cloud', 84, 70, 40, { opacity: 0.9 })}${emoji('cloud', 13, 71, 44, { opacity: 0.9, flip: true })}
    ${emoji('teddy-bear', 34, 59, 25, { turn: -7 })}${emoji('cloud', 45, 76, 54)}
    <rect width="100" height="114" fill="url(#dusk)"/></svg>`
  // 1080 pixels over 100 units make 10.8 pixels a unit; this number has to change together with
  // the size above.
  const picture = sharp(Buffer.from(await withSprites(drawn, 10.8)), { unlimited: true })
  // JPEG knows no transparency, so the alpha channel is merged away first.
  await picture.flatten().jpeg({ quality: 86 }).toFile(placeOf(folder, bannerPicture))
}
