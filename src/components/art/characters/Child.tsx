/*
 * Builds a seated child from a body, two sleeves, two hands and the head of a person, all sharing
 * one origin. A pose names one arm for each side, and each arm holds sleeves for both sides but a
 * hand only for the right. What the child holds is painted after the body and feet but before the
 * head.
 */
import type { ReactNode } from 'react'
import { childBody } from '@/assets/outlines'
import { ink, lavender, lilac, white } from '@/assets/palette'
import { Circle, Ellipse, G, Path } from '@/platform/views/svg'
import type { Look, Mood } from './Face'
import { Person, people } from './Person'

interface ChildProps {
  who?: 'baby' | 'girl'
  mood?: Mood
  look?: Look
  arms?: keyof typeof poses
  clothes?: string
  /** What it holds. */
  children?: ReactNode
  transform?: string
}

/** Sits like the panda does. The sleeves lie behind the body but for their colour, so that they open into it. */
export function Child({
  who = 'baby',
  mood,
  look,
  arms = 'rest',
  clothes = lavender,
  children,
  transform,
}: ChildProps) {
  // For 'wave' the left arm is down and the right one up, which puts the hands at (-41, 73) and
  // (49.5, 37).
  const [left, right] = poses[arms]
  const sleeves = `${left.sleeve[0]}${right.sleeve[1]}`
  // The left hand mirrors the stored x. Hands come first so that the sleeves cover their inner
  // edge, except on the cheeks, where they must lie over the face.
  const hands = (
    <G fill={people[who].skin} stroke={ink} strokeWidth={2.8}>
      <Circle r={6.4} cx={-left.hand[0]} cy={left.hand[1]} />
      <Circle r={6.4} cx={right.hand[0]} cy={right.hand[1]} />
    </G>
  )
  // The dark sleeve is 15.6 wide and the coloured one 10, which leaves a rim of 2.8 on each side,
  // the same as the body's line.
  return (
    <G transform={transform} strokeLinecap="round">
      {arms !== 'cheeks' && hands}
      <Path d={sleeves} fill="none" stroke={ink} strokeWidth={15.6} />
      <Path d={childBody} fill={clothes} stroke={ink} strokeWidth={2.8} />
      <Path d={sleeves} fill="none" stroke={clothes} strokeWidth={10} />
      <Path d="M32 62C35 74 31 80 26 83C20 86 14 87 6 86.5C18 84 28 76 32 62Z" fill={lilac} opacity={0.25} />
      <G fill={white} stroke={ink} strokeWidth={2.8}>
        <Ellipse rx={12.5} ry={11} cx={-23} cy={82} />
        <Ellipse rx={12.5} ry={11} cx={23} cy={82} />
      </G>
      {children}
      <Person who={who} mood={mood} look={look} />
      {arms === 'cheeks' && hands}
    </G>
  )
}

/** The sleeves of the left and the right arm, and where the right hand is. */
const down = { sleeve: ['M-20 52C-29 55 -34 60 -37 66', 'M20 52C29 55 34 60 37 66'], hand: [41, 73] } as const
const up = { sleeve: ['M-19 54C-29 54 -38 51 -44 44', 'M19 54C29 54 38 51 44 44'], hand: [49.5, 37] } as const
const bent = { sleeve: ['M-19 56C-34 59 -43 54 -43 44', 'M19 56C34 59 43 54 43 44'], hand: [39, 31] } as const

const poses = { rest: [down, down], up: [up, up], wave: [down, up], cheeks: [bent, bent] } as const
