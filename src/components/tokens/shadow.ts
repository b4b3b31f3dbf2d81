import { txtIcnDefault, white } from './colors'

/** Below what floats above the rest of a screen. */
export const floatingShadow = `0 6px 24px ${txtIcnDefault}2e`

/** Words on a photo, which may be as light as they are. */
export const onPhoto = {
  color: white,
  textShadowColor: txtIcnDefault,
  textShadowRadius: 6,
  textShadowOffset: { width: 0, height: 1 },
  // Room for the shadow: at the edge of its text it would be cut off.
  paddingTop: 8,
  marginTop: -8,
  paddingHorizontal: 8,
  marginHorizontal: -8,
  maxWidth: 'auto', // a browser's limit of 100 % would take that room from the words
} as const
