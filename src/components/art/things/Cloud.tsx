/*
 * Paints one white shape whose flat base lies at y 0, so a translate places the base and scaling
 * grows it upwards.
 */
import { white } from '@/assets/palette'
import { Path } from '@/platform/views/svg'

/** 60 wide, on its lower edge. */
export function Cloud({ transform, opacity = 0.9 }: { transform?: string; opacity?: number }) {
  return (
    <Path
      transform={transform}
      d="M-22 0C-32 0 -32 -14 -21 -14C-20 -26 -2 -29 3 -19C12 -26 24 -18 20 -9C31 -10 32 0 23 0Z"
      fill={white}
      opacity={opacity}
    />
  )
}
