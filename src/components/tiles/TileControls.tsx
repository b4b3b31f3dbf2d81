import { StyleSheet, View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { useTranslation } from '@/localization/translate'
import type { TimelinePost } from '@/store'
import { DeviceMetrics } from '../tokens'
import { AnimatedUploadButton } from '../widgets/AnimatedUploadButton'
import { Pill } from '../widgets/Pill'
import type { GridItemStyle } from './gridPattern'

export interface TileControlsProps {
  id: string
  gridItemStyle: GridItemStyle
  isDeleteMode?: boolean
  /** The album card that holds what the post shows. */
  albumCardInfoSection?: TimelinePost['albumCardInfoSection']
  isBrisvaleIndicationActivated?: boolean
  isPillActive?: boolean
  onPressPill?: (postId?: string) => void
  /** Set while the post's file is on its way. */
  uploadsData?: 'uploading' | 'failed'
}

/** What can be pressed on a tile by itself: the sign of its album, and of its upload. */
export function TileControls(props: TileControlsProps) {
  const { id, isDeleteMode, albumCardInfoSection, uploadsData, isPillActive = false, onPressPill } = props
  const { t } = useTranslation()
  const isAcrossTheScreen = props.gridItemStyle.container.width === DeviceMetrics.screen.width
  return (
    <>
      {uploadsData && !isDeleteMode && (
        <View style={[styles.upload, isAcrossTheScreen && styles.belowAge]}>
          <AnimatedUploadButton
            renderError={uploadsData === 'failed'}
            label={t(uploadsData === 'failed' ? 'UploadFailed' : 'TimelineUpload')}
            onPress={openUploads}
          />
        </View>
      )}
      {albumCardInfoSection && (
        <Pill
          pillTitle={albumCardInfoSection.cardName}
          disabled={!props.isBrisvaleIndicationActivated}
          isActive={isPillActive}
          setIsActive={onPressPill && (() => !isDeleteMode && onPressPill(isPillActive ? undefined : id))}
        />
      )}
    </>
  )
}

const openUploads = () => rootNavigate('UploadManagerScreen')

const styles = StyleSheet.create({
  upload: { position: 'absolute', top: 7, start: 7 },
  /** The first post is the newest: there the child's age stands in the corner. */
  belowAge: { top: 28 },
})
