import type { PathProps, SurfaceProps } from './drawing'

export const Surface = ({ size, viewBox, children }: SurfaceProps) => (
  <svg
    width={size}
    height={size}
    viewBox={viewBox}
    fill="none"
    strokeLinecap="round"
    strokeLinejoin="round"
    aria-hidden
  >
    {children}
  </svg>
)

export const Path = (path: PathProps) => <path {...path} />
