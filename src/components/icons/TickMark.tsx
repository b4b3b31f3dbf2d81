import { Circle, Path, type SvgProps } from '@/platform/views/svg'
import { accentDefault, alertDefault, txtDisabled, white } from '../tokens/colors'
import { LineDrawing } from './LineDrawing'

const forms = {
  unticked: { color: txtDisabled, isFilled: false, sign: '' },
  ticked: { color: accentDefault, isFilled: true, sign: 'm9.5 14.25 3.25 3.25 6-6.5' },
  delete: { color: alertDefault, isFilled: false, sign: 'M9.5 14h9' },
}

/** The round mark at the end of a row that can be chosen, or taken away. */
export function TickMark({ form = 'unticked', ...surface }: SvgProps & { form?: keyof typeof forms }) {
  const { color, isFilled, sign } = forms[form]
  return (
    <LineDrawing {...surface} stroke={color}>
      <Circle cx={14} cy={14} r={10} fill={isFilled ? color : 'none'} />
      <Path d={sign} stroke={isFilled ? white : color} />
    </LineDrawing>
  )
}
