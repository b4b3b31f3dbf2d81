import type { canDraw as canPhoneDraw, loadDrawingEngine as forPhone } from './drawingEngine'

/** The engine fails without WebGL, which somebody may have switched off. */
export const canDraw: typeof canPhoneDraw = () => {
  const canvas = document.createElement('canvas')
  return !!(canvas.getContext('webgl2') ?? canvas.getContext('webgl'))
}

export const loadDrawingEngine: typeof forPhone = async () => {
  const [{ LoadSkiaWeb }, engine] = await Promise.all([
    import('@shopify/react-native-skia/lib/module/web'),
    fetchEngine(require('canvaskit-wasm/bin/full/canvaskit.wasm')),
    document.fonts.load('16px MontserratBold', 'AžЖא').catch(() => {}), // a drawing does not wait for them
  ])
  const address = URL.createObjectURL(engine)
  await LoadSkiaWeb({ locateFile: () => address })
  URL.revokeObjectURL(address)
}

/** By itself the engine would never try again. An error that names its request is tried when there is a connection. */
async function fetchEngine(address: string) {
  const response = await fetch(address).catch((cause) => {
    throw Object.assign(new Error('The drawing engine did not arrive', { cause }), { request: address })
  })
  if (!response.ok) throw new Error(`${response.status} for the drawing engine`)
  return response.blob()
}
