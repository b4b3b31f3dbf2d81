import type { loadDrawingEngine as forPhone } from './drawingEngine'

export const loadDrawingEngine: typeof forPhone = async () => {
  const { LoadSkiaWeb } = await import('@shopify/react-native-skia/lib/module/web')
  await Promise.all([
    LoadSkiaWeb({ locateFile: () => require('canvaskit-wasm/bin/full/canvaskit.wasm') }),
    document.fonts.load('16px MontserratBold', 'AžЖא'), // a canvas does not wait for them
  ])
}
