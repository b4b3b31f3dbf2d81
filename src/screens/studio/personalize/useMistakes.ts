import { useRef } from 'react'
import type { FieldErrors } from 'react-hook-form'
import type { LayoutChangeEvent } from 'react-native'
import { cautionPopUp, studioValidationErrorPopUp } from '@/bridge/popUps'
import type { StudioTemplate } from '@/store'
import type { TemplateForm } from './templateForm'
import type { useWarningBanner } from './useWarningBanner'

/** Says what is wrong about the entries in a list, and scrolls to the first of them. */
export function useMistakes({ items }: StudioTemplate, list: ReturnType<typeof useWarningBanner>['list']) {
  /** Where each entry begins. */
  const tops = useRef<Record<string, number>>({})
  return {
    measureEntry: (key: string) => (event: LayoutChangeEvent) => {
      tops.current[key] = event.nativeEvent.layout.y
    },
    show(errors: FieldErrors<TemplateForm>) {
      tell(errors)
      const first = items.find(({ key }) => errors[key])
      list.current?.scrollTo({ y: tops.current[first?.key ?? ''] ?? 0, animated: true })
    },
  }
}

/** An entry that is wrong says why. All others are missing. */
function tell(errors: FieldErrors<TemplateForm>) {
  const [reason, ...others] = new Set(Object.values(errors).map((error) => error?.message))
  if (reason && !others.length) cautionPopUp(reason)
  else studioValidationErrorPopUp()
}
