import Svg, { Circle, Ellipse, Path } from 'react-native-svg'
import { txtIcnDefault, white } from '../../tokens'

export function PandaIcon() {
  return (
    <Svg width={35} height={34} viewBox="0 0 35 34" fill="none" aria-hidden>
      <Circle cx={6.5} cy={7} r={5.5} fill={txtIcnDefault} />
      <Circle cx={28.5} cy={7} r={5.5} fill={txtIcnDefault} />
      <Path
        d="M17.5 3.5C26.5 3.5 33 10 33 19c0 8.5-6 13.5-15.5 13.5S2 27.5 2 19C2 10 8.5 3.5 17.5 3.5Z"
        fill={white}
        stroke={txtIcnDefault}
        strokeWidth={1.5}
      />
      <Ellipse cx={10.8} cy={18.5} rx={4} ry={5} transform="rotate(25 10.8 18.5)" fill={txtIcnDefault} />
      <Ellipse cx={24.2} cy={18.5} rx={4} ry={5} transform="rotate(-25 24.2 18.5)" fill={txtIcnDefault} />
      <Circle cx={11.6} cy={17.6} r={2} fill={white} />
      <Circle cx={23.4} cy={17.6} r={2} fill={white} />
      <Circle cx={11.9} cy={17.8} r={1} fill={txtIcnDefault} />
      <Circle cx={23.1} cy={17.8} r={1} fill={txtIcnDefault} />
      <Ellipse cx={17.5} cy={22.5} rx={1.8} ry={1.2} fill={txtIcnDefault} />
      <Path d="M15.3 25.6c.7 1 3.7 1 4.4 0" stroke={txtIcnDefault} strokeWidth={1.2} strokeLinecap="round" />
    </Svg>
  )
}
