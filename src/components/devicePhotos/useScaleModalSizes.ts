import { DeviceMetrics } from '../tokens'

interface Previewed {
  width?: number
  height?: number
}

const { width: fullWidth, height: fullHeight } = DeviceMetrics.window

interface Preview {
  studioModal: boolean
  assetInfo: Previewed
  isWhole?: boolean
}

/**
 * How large a photo or video is in its preview. What is taller than the screen allows is cut at its ends, unless it is to be
 * whole.
 */
export function useScaleModalSizes({ studioModal, assetInfo, isWhole }: Preview) {
  if (isWhole) {
    // On a phone that is held sideways hardly anything would be left.
    const height = Math.max(fullHeight - 300, 200)
    return { DIMENSION: { width: fullWidth, height }, BORDER_RADIUS: 0 }
  }
  const boxWidth = fullWidth - 2 * (studioModal ? 10 : 30)
  const { width, height } = assetInfo
  const boxHeight = width && height ? (boxWidth * height) / width : boxWidth
  return {
    DIMENSION: { width: boxWidth, height: Math.min(boxHeight, 0.8 * fullHeight) },
    BORDER_RADIUS: studioModal ? 5 : 15,
  }
}
