/*
 * Adds pointed ears and whiskers to the panda's head outline to make a cat's silhouette.
 */
import { pandaHead } from '@/assets/outlines'
import { Path } from '@/platform/views/svg'
import { Placeholder, type PlaceholderProps, petGrey } from './Placeholder'

/**
 * The whiskers are visible through the stroke they inherit, as straight lines enclose no area to
 * fill.
 */
export const PlaceholderCat = ({ style }: PlaceholderProps) => (
  <Placeholder color={petGrey} style={style}>
    <Path d="M-48 0L-44 -50C-43 -55 -38 -55 -34 -52L-6 -36ZM48 0L44 -50C43 -55 38 -55 34 -52L6 -36Z" />
    <Path d="M-62 12H-44M-60 24L-44 22M62 12H44M60 24L44 22" strokeLinecap="round" />
    <Path d={pandaHead} />
  </Placeholder>
)
