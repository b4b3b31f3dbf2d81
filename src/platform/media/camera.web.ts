/*
 * Takes a photo inside the page, with the computer's camera or a still picture in its place. The
 * lens gives an element to show and a way to close it; a full-screen dialog shows that element and
 * waits for an answer. On yes, the frame then in view is drawn to a canvas, kept as a JPEG, and
 * what the keeping returns is handed on. The lens is closed last, whatever the answer.
 */
import { add, showSystemDialog } from '../browser/systemDialog'
import { systemWords } from '../browser/systemWords'
import { keepContent } from '../files.web'
import { passingName } from '../passingFiles'
import type { camera as phoneCamera } from './camera'

export async function hasCamera() {
  // Browsers leave out mediaDevices on pages without a secure connection; the list is then empty
  // and the answer false.
  const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? []
  return devices.some(({ kind }) => kind === 'videoinput')
}

/** What the lens sees: the computer's camera, or else a photo of the sample phone, which says so. */
async function openLens(): Promise<{ view: HTMLVideoElement | HTMLImageElement; note?: string; close(): void }> {
  // Plain values are wishes, not conditions: a computer whose one camera faces the user, or is
  // smaller, still gives a stream.
  const stream = (await hasCamera())
    ? await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment', width: 1920, height: 1440 } })
    : undefined
  if (!stream) {
    const { samplePhoto } = await import('./photoLibrary.web')
    const view = Object.assign(new Image(), { src: (await samplePhoto()) ?? '/icon-512.png' })
    // Until it is decoded the image may have no natural size, which the capture needs.
    await view.decode()
    return { view, note: systemWords().noCamera, close() {} }
  }
  const view = Object.assign(document.createElement('video'), { srcObject: stream, muted: true, playsInline: true })
  await view.play()
  const close = () => {
    // Dropping the element would not be enough: the camera stays on until its tracks are stopped.
    for (const track of stream.getTracks()) track.stop()
  }
  return { view, close }
}

async function capture(view: HTMLVideoElement | HTMLImageElement) {
  // The picture's own size, not that on the screen: a 1920 by 1440 stream gives a 1920 by 1440
  // photo in however small a window.
  const [width, height] =
    view instanceof HTMLVideoElement ? [view.videoWidth, view.videoHeight] : [view.naturalWidth, view.naturalHeight]
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')?.drawImage(view, 0, 0)
  const picture = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.92 })
  return keepContent(picture, `${passingName('photo')}.jpg`)
}

export const camera: typeof phoneCamera = {
  async lostPhoto() {
    return undefined
  },

  async takePhoto() {
    const { view, note, close: closeLens } = await openLens()
    const words = systemWords()
    try {
      const isTaken = await showSystemDialog<boolean>((dialog, close) => {
        dialog.ariaLabel = words.subjects.camera
        Object.assign(dialog.style, {
          width: '100%',
          maxWidth: '100%',
          height: '100%',
          maxHeight: '100%',
          padding: '0',
          borderRadius: '0',
          color: 'white',
          background: 'black',
          overflow: 'hidden',
        })
        Object.assign(view.style, { width: '100%', height: '100%', objectFit: 'contain' })
        dialog.append(view)
        if (note)
          add(dialog, 'p', note, { position: 'absolute', top: '90px', insetInline: '30px', textAlign: 'center' })
        const button = (label: string, text: string, style: Partial<CSSStyleDeclaration>, answer: boolean) => {
          const control = add(dialog, 'button', text, {
            position: 'absolute',
            border: '0',
            borderRadius: '50%',
            color: 'white',
            cursor: 'pointer',
            ...style,
          })
          control.ariaLabel = label
          control.onclick = () => close(answer)
        }
        const cross = { left: '20px', top: '30px', width: '44px', height: '44px', background: '#fff3' }
        const shutter = { left: 'calc(50% - 36px)', bottom: '40px', width: '72px', height: '72px', background: 'white' }
        // The first shadow lies on top: 4 pixels of white, then black up to 7, which leaves a
        // black ring 3 wide.
        button(words.takePhoto, '', { ...shutter, boxShadow: 'inset 0 0 0 4px white, inset 0 0 0 7px black' }, true)
        button(words.close, '✕', cross, false)
        return () => close(false)
      })
      // Awaited here, so that the lens closes only once the photo is kept or has failed.
      return isTaken ? await capture(view) : undefined
    } finally {
      closeLens()
    }
  },
}
