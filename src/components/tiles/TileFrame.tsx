import type { ReactNode } from 'react'
import { View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { useTranslation } from '@/localization/translate'
import { PressArea } from '@/platform/views/PressArea'
import { white } from '../tokens'
import type { GridItemStyle } from './gridPattern'
import { PostMarks, type PostMarksProps } from './PostMarks'

interface TileFrameProps extends Partial<PostMarksProps> {
  /** The post that a press opens. */
  id?: string
  gridItemStyle: GridItemStyle
  backgroundColor?: string
  /** What a screen reader calls the tile. */
  label: string
  /** While posts are selected for deletion, a tile that can't be selected steps back. */
  isDeleteMode?: boolean
  isSelectable?: boolean
  noBorders?: boolean
  disablePress?: boolean
  onPress?: () => void
  onLongPress?: () => void
  children: ReactNode
  /** Lies on the tile and is pressed by itself. */
  controls?: ReactNode
}

/** The place of a post in the grid, which opens it. */
export function TileFrame(props: TileFrameProps) {
  const { id, gridItemStyle, backgroundColor, label, isDeleteMode, isSelectable } = props
  const { likesSumm = false, commentsSum = false } = props
  const { t } = useTranslation()
  const { noBorders, disablePress, onPress, onLongPress, children, controls } = props
  const { width, height } = gridItemStyle.container
  const open = onPress ?? (() => id && rootNavigate('TimeLineViewModeGallery', { id }))

  const name = [
    label,
    likesSumm && t('tileMark', { context: 'like' }),
    commentsSum && t('tileMark', { context: 'comment' }),
  ]
  const isDimmed = isDeleteMode && !isSelectable
  const body = {
    width,
    height,
    borderWidth: noBorders ? 0 : 0.25,
    borderColor: white,
    backgroundColor,
    opacity: isDimmed ? 0.2 : 1,
  }

  return (
    <View style={{ width, height }}>
      <PressArea
        label={name.filter(Boolean).join(', ')}
        disabled={disablePress}
        onPress={isDimmed ? undefined : open}
        onLongPress={onLongPress}
        style={body}
      >
        {children}
        <PostMarks likesSumm={likesSumm} commentsSum={commentsSum} />
      </PressArea>
      {controls}
    </View>
  )
}
