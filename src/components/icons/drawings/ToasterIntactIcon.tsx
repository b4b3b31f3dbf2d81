/*
 * Draws the joyful Toaster with two fresh slices, its lever and a pair of small hearts.
 */
import { ink, rose, white } from '@/assets/palette'
import { Path } from '@/platform/views/svg'
import { Toast, Toaster } from './Toaster'

export function ToasterIntactIcon() {
  // SVG applies the rotation before the translation, so each slice tilts in place and then moves.
  // The lever's arm starts at x 58, the body's right edge.
  return (
    <Toaster
      mood="joyful"
      toasts={
        <>
          <Toast transform="translate(-21 -42) rotate(-5)" />
          <Toast transform="translate(21 -46) rotate(6)" />
        </>
      }
    >
      <Path
        d="M58 -14H65M69 -20H72A4 4 0 0 1 76 -16V-12A4 4 0 0 1 72 -8H69A4 4 0 0 1 65 -12V-16A4 4 0 0 1 69 -20Z"
        fill={white}
        stroke={ink}
        strokeWidth={2.8}
      />
      <Path
        d="M-58 -60C-68 -66 -69 -74 -64 -75C-61 -75.5 -59 -73 -58 -71C-57 -73 -55 -75.5 -52 -75C-47 -74 -48 -66 -58 -60ZM58 -62C51 -66 50 -72 54 -73C56 -73 57.5 -71.5 58 -70C58.5 -71.5 60 -73 62 -73C66 -72 65 -66 58 -62Z"
        fill={rose}
      />
    </Toaster>
  )
}
