/*
 * Draws a small badge, either a heart or a speech bubble with three dots. The heart is laid down
 * twice: first as a wide white stroke, then as a rose fill that covers the inner half of it.
 */
import { heart } from '@/assets/outlines'
import { lilac, rose, white } from '@/assets/palette'
import { Path, Svg } from '@/platform/views/svg'

const bubble =
  'M20 6C29 6 35 11.5 35 18.5C35 25.5 29 31 20 31C18.4 31 17 30.8 15.6 30.5L8 34L9.6 27.5C6.7 25.2 5 22 5 18.5C5 11.5 11 6 20 6Z'
/**
 * The scale shrinks the stroke as well: 18 × 0.38 is about 6.8 units, of which the outer half,
 * 3.4, stays visible as the rim.
 */
const ofHeart = 'translate(20 21) scale(0.38)'

/** Says that a post is liked or talked about. Its white rim shows it on any picture. */
export const PostMark = ({ name }: { name: 'like' | 'comment' }) => (
  <Svg width={20} height={20} viewBox="0 0 40 40" fill="none" strokeLinecap="round" strokeLinejoin="round" aria-hidden>
    {name === 'like' ? (
      <>
        <Path d={heart} transform={ofHeart} stroke={white} strokeWidth={18} />
        <Path d={heart} transform={ofHeart} fill={rose} />
      </>
    ) : (
      <>
        <Path d={bubble} fill={lilac} stroke={white} strokeWidth={5} />
        <Path d="M13 18.5H13.01M20 18.5H20.01M27 18.5H27.01" stroke={white} strokeWidth={4} />
      </>
    )}
  </Svg>
)
