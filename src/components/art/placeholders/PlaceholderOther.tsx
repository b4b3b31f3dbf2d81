/*
 * Makes a long-eared silhouette from the panda's head outline.
 */
import { pandaHead } from '@/assets/outlines'
import { Path } from '@/platform/views/svg'
import { Placeholder, type PlaceholderProps, petGrey } from './Placeholder'

/**
 * The head is shrunk to 0.84 and moved down by 12, which leaves more of the ears showing.
 */
export const PlaceholderOther = ({ style }: PlaceholderProps) => (
  <Placeholder color={petGrey} style={style}>
    <Path d="M-6 -22C-10 -46 -14 -62 -24 -62C-36 -62 -38 -40 -28 -14ZM6 -22C10 -46 14 -62 24 -62C36 -62 38 -40 28 -14Z" />
    <Path d={pandaHead} transform="translate(0 12) scale(0.84)" />
  </Placeholder>
)
