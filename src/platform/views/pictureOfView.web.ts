import { dataUrl } from '../browser/dataUrl'
import { elementOf } from '../browser/elementOf'
import { keepContent } from '../files.web'
import { sleep } from '../sleep'
import { fontsFor } from '../text/fonts.web'
import type { pictureOfView as ofPhone } from './pictureOfView'

/** A browser draws small: this makes it a picture for a frame. */
const pixelsPerPoint = 3

/** The view is drawn anew inside an image, together with all that gives it its looks. */
export const pictureOfView: typeof ofPhone = async (view) => {
  const element = elementOf(view)
  const { offsetWidth: width, offsetHeight: height } = element
  const rules = [...document.styleSheets].flatMap((sheet) => [...sheet.cssRules].map(({ cssText }) => cssText))
  const style = document.createElement('style')
  const faces = await fontsFor(element)
  style.textContent = [...rules, ...faces.map(({ rule }) => rule)].join('\n')

  const copy = element.cloneNode(true) as HTMLElement
  Object.assign(copy.style, { position: 'static', transform: 'none', width: `${width}px`, height: `${height}px` })
  await includePictures(copy)
  const page = document.createElement('div')
  page.dir = document.documentElement.dir
  page.append(style, copy, ...faces.map(({ family, letter }, i) => sampleOf(family, letter, i * sample, height)))

  const whole = height + sample
  const source = `<svg xmlns="http://www.w3.org/2000/svg" width="${width * pixelsPerPoint}" height="${whole * pixelsPerPoint}" viewBox="0 0 ${width} ${whole}"><foreignObject width="100%" height="100%">${new XMLSerializer().serializeToString(page)}</foreignObject></svg>`
  const drawing = new Image()
  drawing.src = `data:image/svg+xml,${encodeURIComponent(source)}`
  await drawing.decode()
  await untilWritten(drawing, faces.length, height)

  const canvas = new OffscreenCanvas(width * pixelsPerPoint, height * pixelsPerPoint)
  canvas.getContext('2d')?.drawImage(drawing, 0, 0)
  return keepContent(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.95 }), 'picture.jpg')
}

/** The side of a square with one letter. */
const sample = 12

/** A black letter on white, below the picture. */
function sampleOf(family: string, letter: string, left: number, top: number) {
  const place = document.createElement('div')
  place.textContent = letter
  const size = `${sample}px`
  const box = { position: 'absolute', left: `${left}px`, top: `${top}px`, width: size, height: size }
  Object.assign(place.style, {
    ...box,
    overflow: 'hidden',
    font: `${size}/1 ${family}`,
    color: 'black',
    background: 'white',
  })
  return place
}

/** A browser reads the fonts in an image when it first draws it, and leaves out what it can't write yet. */
async function untilWritten(drawing: HTMLImageElement, count: number, top: number) {
  const side = sample * pixelsPerPoint
  const canvas = new OffscreenCanvas(side, side).getContext('2d', { willReadFrequently: true })
  const isThere = (at: number) => {
    canvas?.drawImage(drawing, -at * side, -top * pixelsPerPoint)
    return canvas?.getImageData(0, 0, side, side).data.some((value) => value < 100)
  }
  const patience = Date.now() + 3000
  while (Date.now() < patience && !Array.from({ length: count }, (_, i) => i).every(isThere)) {
    await sleep(20)
  }
}

/** An image fetches nothing by itself: the pictures in it have to be a part of it. One that does not come is left out. */
const includePictures = (copy: HTMLElement) =>
  Promise.all(
    [...copy.querySelectorAll<HTMLElement>('img, [style*="url("]')].map(async (part) => {
      const { style } = part
      const ground = /url\("(.*?)"\)/.exec(style.backgroundImage)?.[1]
      if (ground) style.backgroundImage = `url("${await dataUrl(ground).catch(() => '')}")`
      if (part instanceof HTMLImageElement) part.src = await dataUrl(part.src).catch(() => '')
    }),
  )
