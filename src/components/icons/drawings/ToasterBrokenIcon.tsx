/*
 * Draws the sad, greyed Toaster with one burnt slice and, as its children, smoke, a crack and a
 * lever hanging loose.
 */
import { grey, ink, white } from '@/assets/palette'
import { Path } from '@/platform/views/svg'
import { Toast, Toaster } from './Toaster'

export function ToasterBrokenIcon() {
  // The crack starts on the body's top edge at (26, -40). The spring runs from the right edge at
  // (58, -4) to (68, 13), where the lever's knob begins, so these have to move together.
  return (
    <Toaster mood="sad" color="#DCD6E2" toasts={<Toast transform="translate(18 -36) rotate(16)" isBurnt />}>
      <Path
        d="M-26 -52C-34 -58 -18 -64 -26 -72C-32 -78 -24 -82 -24 -86M-8 -50C-14 -55 -2 -60 -8 -67"
        stroke={grey}
        strokeWidth={2.8}
        strokeLinecap="round"
      />
      <Path
        d="M26 -40L20 -30L30 -25L23 -15"
        stroke={ink}
        strokeWidth={2.4}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Path
        d="M58 -4L63 -2L59 3L66 5L62 10L68 13"
        stroke={ink}
        strokeWidth={2.4}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Path
        d="M67 13H72A4 4 0 0 1 76 17V21A4 4 0 0 1 72 25H67A4 4 0 0 1 63 21V17A4 4 0 0 1 67 13Z"
        fill={white}
        stroke={ink}
        strokeWidth={2.8}
      />
    </Toaster>
  )
}
