/*
 * Provides the toaster and the slices from which its whole and broken forms are put together.
 * Toaster paints the parts that both share and leaves two openings: `toasts` go behind the body,
 * `children` in front of it. Everything is placed around an origin in the middle of the body.
 */
import type { ReactNode } from 'react'
import { amber, cream, grey, ink, lavender, lilac, peach, white } from '@/assets/palette'
import { G, Path, Svg } from '@/platform/views/svg'
import { Cheeks, Eyes, type Mood, Mouth } from '../../art/characters/Face'

/**
 * Spread first, so that a path can still replace single values, as the white highlight does.
 */
const line = { stroke: ink, strokeWidth: 2.8, strokeLinecap: 'round', strokeLinejoin: 'round' } as const
/**
 * Reaches from -58 to 58 across and from -40 to 44 down; parts that touch the toaster rely on
 * these edges.
 */
const body = 'M-58 -16C-58 -33 -50 -40 -35 -40H35C50 -40 58 -33 58 -16V25C58 38 52 44 40 44H-40C-52 44 -58 38 -58 25Z'

interface ToasterProps {
  mood: Mood
  color?: string
  /** What rises out of it. */
  toasts: ReactNode
  /**
   * Painted last, over the body and the face.
   */
  children: ReactNode
}

/** A toaster with a face, of 160 by 145. */
export function Toaster({ mood, color = lavender, toasts, children }: ToasterProps) {
  // The toasts must come before the body, which hides their lower ends. The body's outline is a
  // separate path after the shade and highlight, so they don't cover it.
  return (
    <Svg width={160} height={145} viewBox="-80 -90 160 145" fill="none" aria-hidden>
      <Path d="M-58 32C-70 33 -76 40 -72 47C-69 52 -62 50 -60 49" {...line} />
      {toasts}
      <Path d="M-40 44V48H-28V44M28 44V48H40V44" fill={ink} {...line} />
      <Path d={body} fill={color} />
      <Path
        d="M36 -40C50 -40 58 -33 58 -16V25C58 38 52 44 40 44H18C36 42 44 33 44 20V-16C44 -28 42 -36 36 -40Z"
        fill={lilac}
        opacity={0.25}
      />
      <Path d="M-48 -16C-48 -25 -44 -30 -36 -30M-48 -7V-6" {...line} stroke={white} strokeWidth={4} />
      <Path d={body} {...line} />
      <G transform="translate(-4 0)">
        <Cheeks reach={32} y={14} />
        <Eyes mood={mood} reach={18} />
        <Mouth mood={mood} y={12} />
      </G>
      {children}
    </Svg>
  )
}

/** A slice that stands in the toaster's slot. */
export function Toast({ transform, isBurnt = false }: { transform: string; isBurnt?: boolean }) {
  // The crumb is the same slice, shrunk, which leaves the crust showing around it.
  return (
    <G transform={transform}>
      <Path d={slice} fill={isBurnt ? grey : amber} {...line} />
      <Path d={slice} transform="translate(0 -1) scale(0.76 0.84)" fill={isBurnt ? '#75628C' : cream} />
      {!isBurnt && (
        <Path
          d="M0 -11C-9 -17 -10 -25 -5 -26C-2 -26.5 0 -24 0 -22C0 -24 2 -26.5 5 -26C10 -25 9 -17 0 -11Z"
          fill={peach}
        />
      )}
    </G>
  )
}

/**
 * Stands on its origin, so a rotation tilts it about its foot. It is read only when Toast renders,
 * after the module has loaded, so it may be declared below.
 */
const slice = 'M-16 6V-20C-23 -25 -20 -36 -11 -36H11C20 -36 23 -25 16 -20V6Z'
