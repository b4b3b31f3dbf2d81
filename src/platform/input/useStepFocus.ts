import { type ComponentRef, type RefObject, useEffect } from 'react'
import { AccessibilityInfo, type View } from 'react-native'

/**
 * A new step of the same screen leaves a phone's screen reader at the button that led there. It reads out what the step is
 * about: the first words in its view.
 */
export function useStepFocus(view: RefObject<ComponentRef<typeof View> | null>, step?: unknown) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: each step is read out once
  useEffect(() => {
    const texts = Array.from(view.current?.children ?? [], ({ textContent }) => textContent)
    const heading = texts.find(Boolean)
    if (heading) AccessibilityInfo.announceForAccessibilityWithOptions(heading, { queue: true })
  }, [view, step])
}
