import { DeviceMetrics } from '@/components/tokens'

const { width, height } = DeviceMetrics.window
const factor = Math.min(width / 375, height / 812)

/** A size of the 375 by 812 design frame on a page that has to fit without scrolling. */
export const scaled = (size: number) => Math.round(size * factor)

/** The same for letters, which stay readable in a low window. */
export const scaledText = (size: number) => Math.max(Math.min(size, 13), scaled(size))
