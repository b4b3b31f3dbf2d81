/*
 * Loads the drawings through one server, writes the pictures as PNG or SVG files and the stickers
 * as JSON, and then closes that server. Paths are relative, so it has to run from the project's
 * root.
 */
import { writeFileSync } from 'node:fs'
import sharp from 'sharp'
import { openDrawings } from './drawings/open.ts'

/** Draws the pictures that have to be files. Run it after changing a character. */
const drawings = await openDrawings()
const pictures = await drawings.load('/scripts/drawings/pictures.tsx')
const svg = (name: string) => drawings.toSvg(pictures[name])

/**
 * Without a width the picture keeps the size given in its drawing; with one, the height follows in
 * proportion.
 */
async function png(name: string, file: string, width?: number) {
  const { size } = await sharp(Buffer.from(svg(name)))
    .resize({ width })
    .png({ compressionLevel: 9 })
    .toFile(file)
  console.log(`${file} ${Math.ceil(size / 1024)} kB`)
}

await png('splash', 'src/assets/images/splash.png')
await png('icon', 'src/assets/images/icon.png')
await png('adaptiveIcon', 'src/assets/images/adaptive-icon.png')
await png('notificationIcon', 'src/assets/images/notification-icon.png')
await png('icon', 'public/icon-512.png', 512)
await png('icon', 'public/icon-192.png', 192)
writeFileSync('public/favicon.svg', svg('favicon'))
writeFileSync('public/splash.svg', svg('splash'))

/**
 * These are plain animation objects, not elements, so they skip `svg`, and their keys become the
 * file names.
 */
const { loveStickers } = await drawings.load('/scripts/drawings/loveStickers.ts')
for (const [name, animation] of Object.entries(loveStickers)) {
  writeFileSync(`server/catalogue/loveStickers/${name}.json`, JSON.stringify(animation))
}

await drawings.close()
