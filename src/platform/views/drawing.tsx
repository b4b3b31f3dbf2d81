import { Path as SystemPath, Svg as SystemSvg } from 'react-native-svg'

export interface SurfaceProps {
  size: number
  viewBox: string
  children: React.ReactNode
}

export interface PathProps {
  d: string
  transform?: string
  fill?: string
  stroke?: string
  strokeWidth?: number
}

/** For small signs of which there are thousands: the plainest way to draw. */
export const Surface = ({ size, viewBox, children }: SurfaceProps) => (
  <SystemSvg
    width={size}
    height={size}
    viewBox={viewBox}
    fill="none"
    strokeLinecap="round"
    strokeLinejoin="round"
    aria-hidden
  >
    {children}
  </SystemSvg>
)

export const Path = (path: PathProps) => <SystemPath {...path} />
