import { ELEMENTS_DIMENSIONS, white } from '@/components/tokens'

/** A field as wide as the buttons below it. */
export const wideInput = {
  width: ELEMENTS_DIMENSIONS.buttonAndInputWidth,
  backgroundColor: white,
  paddingHorizontal: 48,
}

export const inputError = { marginTop: 8, marginBottom: 4, textAlign: 'center' } as const
