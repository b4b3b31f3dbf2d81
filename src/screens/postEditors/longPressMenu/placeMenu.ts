import type { DeviceMetrics } from '@/components/tokens'

export const previewTop = 60
/** From the lower edge of the preview to the menu, with its own margin. */
const gap = 40

/** The preview gets what the menu leaves it, but no more than looks well. A longer menu scrolls before it is too small. */
export function placeMenu(
  { window, systemBottomNav }: Pick<typeof DeviceMetrics, 'window' | 'systemBottomNav'>,
  menuHeight: number,
) {
  const below = window.height - systemBottomNav - previewTop - gap
  const side = Math.max(Math.min(0.3 * window.width, 0.25 * below), Math.min(below - menuHeight, 0.55 * window.width))
  return { side, top: previewTop + side + gap, room: below - side }
}
