/*
 * Gives the shared pet scene a cat, a lavender ground and a ball of yarn.
 */
import { ink, lavender, lilac, white } from '@/assets/palette'
import { Circle, G, Path } from '@/platform/views/svg'
import { PetScene, type PictureProps } from './PetScene'

/**
 * The loose thread is drawn first, so the filled ball covers the end that starts inside its radius
 * of 18.
 */
export const CatPet = (size: PictureProps) => (
  <PetScene kind="cat" ground={lavender} {...size}>
    <G transform="translate(66 156)" fill="none" stroke={ink} strokeWidth={2.8} strokeLinecap="round">
      <Path d="M-10 14C-22 24 -30 8 -40 16" />
      <Circle r={18} fill={lilac} />
      <Path
        d="M-14 -6C-4 -14 8 -12 14 -4M-16 4C-4 -8 10 -4 15 6M-9 13C-4 2 6 2 11 11"
        stroke={white}
        strokeOpacity={0.75}
      />
    </G>
  </PetScene>
)
