/*
 * Draws a coloured camera of a fixed 69 by 57. It takes no props, so size and colours given to
 * Icon have no effect on it.
 */
import { Circle, Path, Rect, Svg } from '@/platform/views/svg'
import { foldersDefault, txtIcnDefault, txtMute, white } from '../../tokens'

/**
 * Order matters: the button comes first and its open lower edge meets the body's top at y 13,
 * where the body's outline closes it. The lens is built from circles around (39.5, 32), the larger
 * one first, or it would hide the pupil and the glints.
 */
export function CameraIcon() {
  return (
    <Svg
      width={69}
      height={57}
      viewBox="0 0 69 57"
      fill="none"
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden
    >
      <Path
        d="M12 13V9.5A2.5 2.5 0 0 1 14.5 7h7A2.5 2.5 0 0 1 24 9.5V13"
        fill={txtMute}
        stroke={txtIcnDefault}
        strokeWidth={2}
      />
      <Path
        d="M9 13h15.5l3.4-7.2A5 5 0 0 1 32.4 3h14.2a5 5 0 0 1 4.5 2.8l3.4 7.2H60a7 7 0 0 1 7 7v27a7 7 0 0 1-7 7H9a7 7 0 0 1-7-7V20a7 7 0 0 1 7-7Z"
        fill={foldersDefault}
        stroke={txtIcnDefault}
        strokeWidth={2}
      />
      <Rect x={8.5} y={20} width={11} height={7} rx={2} fill={white} stroke={txtIcnDefault} strokeWidth={1.5} />
      <Circle cx={59.5} cy={21} r={2.5} fill={white} />
      <Circle cx={39.5} cy={32} r={16.5} fill={txtMute} stroke={txtIcnDefault} strokeWidth={2} />
      <Circle cx={39.5} cy={32} r={10} fill={txtIcnDefault} />
      <Path d="M33.5 31a6.5 6.5 0 0 1 5-5.2" stroke={white} strokeWidth={2} />
      <Circle cx={44} cy={36.5} r={1.5} fill={white} />
    </Svg>
  )
}
