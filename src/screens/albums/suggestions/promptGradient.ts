import { createStore } from 'zustand/vanilla'
import type { GradientRecord } from '@/components/widgets/CustomBackground'
import type { TimelinePrompt } from '@/store'

/** The colours behind the suggestions. The sheet draws them where nothing else of the screen reaches. */
export const promptGradient = createStore<{ gradient?: GradientRecord }>(() => ({}))

/** Those of the album that a suggestion belongs to. */
export function gradientOf(prompt?: TimelinePrompt): GradientRecord | undefined {
  const { gradientColor, collectionColor } = prompt?.album ?? {}
  if (gradientColor?.gradient.colors.length) return gradientColor.gradient
  return collectionColor ? { colors: [collectionColor.colorCode, collectionColor.colorCode] } : undefined
}
