import Svg, { Path } from 'react-native-svg'
import { txtIcnDefault, white } from '../../tokens'

const outlines = {
  like: 'M10 16.6C5.2 13.4 2.2 10.5 2.2 7.2c0-2.3 1.7-4 3.9-4 1.6 0 3 .9 3.9 2.3.9-1.4 2.3-2.3 3.9-2.3 2.2 0 3.9 1.7 3.9 4 0 3.3-3 6.2-7.8 9.4Z',
  comment:
    'M10 3c4.5 0 7.8 2.7 7.8 6.3s-3.3 6.3-7.8 6.3c-.8 0-1.6-.1-2.3-.3L4 17.2l.8-3.1C3.2 12.9 2.2 11.2 2.2 9.3 2.2 5.7 5.5 3 10 3Z',
}

/** Says that a post is liked or talked about. It can be seen on any picture. */
export const PostMark = ({ name }: { name: keyof typeof outlines }) => (
  <Svg width={20} height={20} viewBox="0 0 20 20" aria-hidden>
    <Path d={outlines[name]} fill={white} stroke={txtIcnDefault} strokeOpacity={0.22} strokeWidth={1.2} />
  </Svg>
)
