/*
 * Sets up a page that holds only CanvasKit and the bundled editor code, then times saving a photo
 * with edits and without. The test answers the requests for the page, the photo and the engine
 * itself, so these routes have to stand before anything asks for them. CanvasKit is made global
 * before the bundle is added, and the photo is kept once for all rounds.
 */
import { globSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import sharp from 'sharp'
import { startJourney } from '../e2e/journey.ts'
import { stickers } from '../server/catalogue/offers.ts'
import { bundle } from './app.ts'
import { median } from './median.ts'
import type { PhotoEditor } from './photoEditorPage.ts'

/**
 * Exists only in the page, like `CanvasKitInit`; the declarations serve the evaluated functions.
 */
declare const editor: PhotoEditor
declare const CanvasKitInit: (options: object) => Promise<unknown>

/** Saving a photo with all that can lie on it, beside decoding and encoding the same one unchanged. */
export const photoEditorMeasurements = [
  async () => {
    const journey = await startJourney('empty')
    try {
      const { service, url } = journey.server
      const page = await journey.browser.newPage()
      page.on('pageerror', (error) => console.error(error))
      const photo = await photoOf12Megapixels()
      // Comes from `dist`, so the app has to be built beforehand.
      const engine = readFileSync(globSync('dist/assets/**/canvaskit*.wasm')[0] ?? '')
      await page.route(`${url}/bench`, (route) =>
        route.fulfill({ contentType: 'text/html', body: '<title>Measuring</title>' }),
      )
      await page.route('**/bench.jpg', (route) => route.fulfill({ contentType: 'image/jpeg', body: photo }))
      await page.route('**/bench.wasm', (route) => route.fulfill({ contentType: 'application/wasm', body: engine }))
      await page.goto(`${url}/bench`)
      await page.addScriptTag({ path: createRequire(import.meta.url).resolve('canvaskit-wasm/bin/full/canvaskit.js') })
      await page.evaluate(async () => {
        // Whatever file CanvasKit asks for, it gets the address that is routed above.
        Object.assign(globalThis, { CanvasKit: await CanvasKitInit({ locateFile: () => '/bench.wasm' }) })
      })
      await page.addScriptTag({ content: await bundle('photoEditorPage.ts') })

      const sticker = service.storage.address(url, stickers[0]?.stickers[0]?.key ?? '')
      const source = await page.evaluate(() => editor.keep('/bench.jpg'))
      const edited: number[] = []
      const unchanged: number[] = []
      for (let round = 0; round < 7; round++) {
        // The function runs in the page and can't see variables from here, so both addresses go
        // along as its argument. Edited and unchanged saves alternate, so a slower spell of the
        // machine touches both.
        edited.push(
          await page.evaluate(([source, sticker]) => editor.saveEdited(source, sticker), [source, sticker] as const),
        )
        unchanged.push(await page.evaluate((source) => editor.saveUnchanged(source), source))
      }
      // The median of seven is the fourth in order, so a single slow round, such as the first,
      // hardly moves it.
      const floor = median(unchanged)
      const what = 'saving an edited photo of 12 megapixels, ms'
      return { what, value: median(edited), floor, goal: 1.5 * floor }
    } finally {
      await journey.end()
    }
  },
]

/** With the grain of a real one, which is what takes its time. */
async function photoOf12Megapixels() {
  // 4000 × 3000 gives 12,000,000 pixels.
  const [width, height] = [4000, 3000]
  const grain = {
    width,
    height,
    channels: 3,
    background: '#cfa27e',
    noise: { type: 'gaussian', mean: 150, sigma: 12 },
  } as const
  return sharp({ create: grain }).jpeg({ quality: 90 }).toBuffer()
}
