/*
 * Gives the shared pet scene a bunny, a leaf-coloured ground and a carrot.
 */
import { ink, leaf } from '@/assets/palette'
import { G, Path } from '@/platform/views/svg'
import { PetScene, type PictureProps } from './PetScene'

/**
 * The carrot is drawn upright and tilted by its group. Its leaves come first, so the root covers
 * their lower ends.
 */
export const OtherPet = (size: PictureProps) => (
  <PetScene kind="bunny" ground={leaf} {...size}>
    <G
      transform="translate(62 152) rotate(38)"
      stroke={ink}
      strokeWidth={2.8}
      strokeLinejoin="round"
      strokeLinecap="round"
    >
      <Path d="M-4 -16C-12 -30 -4 -34 0 -24C2 -36 12 -34 8 -22C18 -28 20 -18 8 -14Z" fill={leaf} />
      <Path d="M-11 -14C-6 -20 8 -20 12 -14C14 4 6 20 1 28C-5 20 -13 4 -11 -14Z" fill="#F59A57" />
      <Path d="M-10 -4H-3M11 2H5M-6 10H-1" fill="none" strokeWidth={2} />
    </G>
  </PetScene>
)
