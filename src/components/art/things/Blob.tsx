import { lavender } from '@/assets/palette'
import { Path } from '@/platform/views/svg'

/** The soft ground behind a scene, 200 by 150 around its middle. */
export function Blob({
  transform,
  fill = lavender,
  opacity = 0.55,
}: {
  transform?: string
  fill?: string
  opacity?: number
}) {
  return (
    <Path
      transform={transform}
      d="M-82 -46C-56 -78 24 -84 66 -60C104 -38 110 24 78 52C48 80 -40 82 -74 58C-108 34 -110 -12 -82 -46Z"
      fill={fill}
      opacity={opacity}
    />
  )
}
