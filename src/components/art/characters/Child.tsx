import type { ReactNode } from 'react'
import { Ellipse, G, Path } from 'react-native-svg'
import { ink, lavender, lilac, white } from '@/assets/palette'
import { type ArmPose, arms } from './arms'
import type { Look, Mood } from './Face'
import { Person } from './Person'

interface ChildProps {
  who?: 'baby' | 'girl'
  mood?: Mood
  look?: Look
  arms?: ArmPose
  clothes?: string
  /** What it holds. */
  children?: ReactNode
  transform?: string
}

/** Sits like the panda does. */
export function Child({ who, mood, look, arms: pose = 'rest', clothes = lavender, children, transform }: ChildProps) {
  const limbs = (
    <G fill="none" strokeLinecap="round">
      <Path d={arms[pose]} stroke={ink} strokeWidth={15} />
      <Path d={arms[pose]} stroke={clothes} strokeWidth={9.4} />
    </G>
  )
  return (
    <G transform={transform}>
      {pose === 'up' && limbs}
      <Path
        d="M0 32C20 32 33 46 33 66C33 82 19 88 0 88C-19 88 -33 82 -33 66C-33 46 -20 32 0 32Z"
        fill={clothes}
        stroke={ink}
        strokeWidth={2.8}
      />
      <Path d="M28 50C33 58 33 70 31 77C28 84 19 86.5 8 86.5C21 82 27 70 25 52Z" fill={lilac} opacity={0.25} />
      <G fill={white} stroke={ink} strokeWidth={2.8}>
        <Ellipse rx={12.5} ry={11} cx={-23} cy={82} />
        <Ellipse rx={12.5} ry={11} cx={23} cy={82} />
      </G>
      {children}
      {pose !== 'up' && pose !== 'cheeks' && limbs}
      <Person who={who} mood={mood} look={look} />
      {pose === 'cheeks' && limbs}
    </G>
  )
}
