import { DeviceMetrics } from '../tokens'

interface Previewed {
  width?: number
  height?: number
}

const { width: fullWidth, height: fullHeight } = DeviceMetrics.window

/** How large a photo or video is in its preview. What is taller than the screen allows is cut at its ends. */
export function useScaleModalSizes({ studioModal, assetInfo }: { studioModal: boolean; assetInfo: Previewed }) {
  const boxWidth = fullWidth - 2 * (studioModal ? 10 : 30)
  const { width, height } = assetInfo
  const boxHeight = width && height ? (boxWidth * height) / width : boxWidth
  return {
    DIMENSION: { width: boxWidth, height: Math.min(boxHeight, 0.8 * fullHeight) },
    BORDER_RADIUS: studioModal ? 5 : 15,
  }
}
