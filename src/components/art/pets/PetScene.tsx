/*
 * Sets the stage that the pet pictures share: a coloured blob, sparks, the joyful pet and, in
 * front of it, the children. Children are placed in the 260 by 190 units of the view box, whatever
 * width and height are asked for.
 */
import type { PropsWithChildren } from 'react'
import { Svg } from '@/platform/views/svg'
import { Pet } from '../characters/Pet'
import { Blob } from '../things/Blob'
import { Sparks } from '../things/Sparks'

export interface PictureProps {
  width?: number
  height?: number
}

interface PetSceneProps extends PropsWithChildren<PictureProps> {
  kind: 'dog' | 'cat' | 'bunny'
  ground: string
}

/** A pet with what it likes. */
export function PetScene({ kind, ground, width = 260, height = 190, children }: PetSceneProps) {
  // The bunny's ears rise to 88 above its origin. At 86 and full size they would end at -2,
  // outside the canvas; at 100 and 0.86 they end near 24.
  return (
    <Svg width={width} height={height} viewBox="0 0 260 190" aria-hidden>
      <Blob transform="translate(130 106) scale(1.12 1)" fill={ground} />
      <Sparks
        at={[
          ['heart', 48, 62, 0.26],
          ['star', 212, 58, 0.24],
          ['star', 38, 122, 0.18],
          ['heart', 226, 116, 0.2],
        ]}
      />
      <Pet
        kind={kind}
        transform={kind === 'bunny' ? 'translate(126 100) scale(0.86)' : 'translate(126 86)'}
        mood="joyful"
      />
      {children}
    </Svg>
  )
}
