import { dataUrl } from '../browser/dataUrl'
import { elementOf } from '../browser/elementOf'
import { keepContent } from '../files.web'
import { fontsFor } from './fonts.web'
import type { pictureOfView as ofPhone } from './pictureOfView'

/** A browser draws small: this makes it a picture for a frame. */
const pixelsPerPoint = 3

/** The view is drawn anew inside an image, together with all that gives it its looks. */
export const pictureOfView: typeof ofPhone = async (view) => {
  const element = elementOf(view)
  const { offsetWidth: width, offsetHeight: height } = element
  const rules = [...document.styleSheets].flatMap((sheet) => [...sheet.cssRules].map(({ cssText }) => cssText))
  const style = document.createElement('style')
  style.textContent = [...rules, ...(await fontsFor(element))].join('\n')

  const copy = element.cloneNode(true) as HTMLElement
  Object.assign(copy.style, { position: 'static', transform: 'none', width: `${width}px`, height: `${height}px` })
  await includePictures(copy)
  const page = document.createElement('div')
  page.dir = document.documentElement.dir
  page.append(style, copy)

  const source = `<svg xmlns="http://www.w3.org/2000/svg" width="${width * pixelsPerPoint}" height="${height * pixelsPerPoint}" viewBox="0 0 ${width} ${height}"><foreignObject width="100%" height="100%">${new XMLSerializer().serializeToString(page)}</foreignObject></svg>`
  const drawing = new Image()
  drawing.src = `data:image/svg+xml,${encodeURIComponent(source)}`
  await drawing.decode()

  const canvas = new OffscreenCanvas(width * pixelsPerPoint, height * pixelsPerPoint)
  canvas.getContext('2d')?.drawImage(drawing, 0, 0)
  return keepContent(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.95 }), 'picture.jpg')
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
