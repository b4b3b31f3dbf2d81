/*
 * Gives the shared pet scene a dog, a peach ground, and a bone and a ball as its toys.
 */
import { amber, ink, peach, white } from '@/assets/palette'
import { Circle, G, Path } from '@/platform/views/svg'
import { PetScene, type PictureProps } from './PetScene'

/**
 * The ball's circle is drawn twice: filled below the white seams, then as a bare outline above
 * them.
 */
export const DogPet = (size: PictureProps) => (
  <PetScene kind="dog" ground={peach} {...size}>
    <G transform="translate(66 158) rotate(-14)" stroke={ink} strokeWidth={2.8} strokeLinejoin="round">
      <Path d="M-14 -5C-24 -14 -32 -4 -24 0C-32 4 -24 14 -14 5H14C24 14 32 4 24 0C32 -4 24 -14 14 -5Z" fill={white} />
    </G>
    <G transform="translate(196 158)" stroke={ink} strokeWidth={2.8}>
      <Circle r={15} fill={amber} />
      <Path d="M-13 -7C-4 -2 4 -2 13 -7M-13 7C-4 2 4 2 13 7" fill="none" stroke={white} />
      <Circle r={15} fill="none" />
    </G>
  </PetScene>
)
