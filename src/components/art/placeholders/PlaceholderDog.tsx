/*
 * Makes a dog's silhouette from hanging ears and the panda's head outline.
 */
import { pandaHead } from '@/assets/outlines'
import { Path } from '@/platform/views/svg'
import { btnDisabled } from '../../tokens/colors'
import { Placeholder, type PlaceholderProps, petGrey } from './Placeholder'

/**
 * Ears and head share one grey, so the head's stroke in the disc's colour keeps them apart.
 */
export const PlaceholderDog = ({ style }: PlaceholderProps) => (
  <Placeholder color={petGrey} style={style}>
    <Path d="M-26 -38C-48 -46 -66 -28 -64 -2C-63 16 -50 20 -46 8ZM26 -38C48 -46 66 -28 64 -2C63 16 50 20 46 8Z" />
    <Path d={pandaHead} stroke={btnDisabled} strokeWidth={5} />
  </Placeholder>
)
