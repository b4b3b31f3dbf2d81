import { useEffect, useEffectEvent } from 'react'
import { focusQuietly, nameThePage } from '../browser/arrival'
import { elementOf } from '../browser/elementOf'
import type { useStepFocus as usePhoneStepFocus } from './useStepFocus'

const kept = 'input, textarea, [role=dialog], [role=dialog] *'

/**
 * A new step of the same screen gives the focus to its heading: the button that led there may be gone. Whoever writes, or
 * reads a dialog, keeps it.
 */
export const useStepFocus: typeof usePhoneStepFocus = (view, step) => {
  const begin = useEffectEvent((_step: unknown) => {
    const heading = elementOf(view.current)?.querySelector('h1')
    if (!heading) return
    nameThePage(heading.textContent)
    if (!document.activeElement?.matches(kept)) focusQuietly(heading)
  })
  useEffect(() => begin(step), [step])
}
