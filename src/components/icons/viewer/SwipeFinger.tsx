import { G, Path, type SvgProps } from '@/platform/views/svg'
import { white } from '../../tokens/colors'
import { LineDrawing } from '../LineDrawing'

/** A raised finger that swipes to both sides. */
export const SwipeFinger = (surface: SvgProps) => (
  <LineDrawing width={95} height={121} viewBox="0 0 95 121" stroke={white} {...surface}>
    <Path d="M14 12.5h67M24 3l-10 9.5L24 22M71 3l10 9.5L71 22" strokeWidth={5} />
    <G strokeWidth={4}>
      <Path d="M38 84V42.5a7.5 7.5 0 0 1 15 0V70M53 72v-8a7 7 0 0 1 14 0v9M67 74v-5a6.5 6.5 0 0 1 13 0v20c0 17-10 29-26 29-13 0-19-6-25-15L17 84.5c-2.6-4.2-1-9 3-11 3.6-1.8 7.5-.7 10 2.5l8 10" />
    </G>
  </LineDrawing>
)
