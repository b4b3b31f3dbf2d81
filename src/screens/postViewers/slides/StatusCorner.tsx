import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { black25, white } from '@/components/tokens'
import { AnimatedUploadButton } from '@/components/widgets/AnimatedUploadButton'
import { useTranslation } from '@/localization/translate'

export interface StatusCornerProps {
  /** Whether the service has made the sizes of the file. */
  isCompressingFinished: boolean
  uploadStatus?: 'uploading' | 'failed'
  onUploadIconPress: () => void
}

/** Tells of a photo or video that is on its way, or that the service is still at work on. */
export function StatusCorner({ isCompressingFinished, uploadStatus, onUploadIconPress }: StatusCornerProps) {
  const { t } = useTranslation()
  if (uploadStatus) {
    return (
      <View style={[styles.corner, styles.upload]}>
        <AnimatedUploadButton
          renderError={uploadStatus === 'failed'}
          backgroundColor={black25}
          label={t('viewerUploads')}
          onPress={onUploadIconPress}
        />
      </View>
    )
  }
  if (isCompressingFinished) return null
  return (
    <View style={[styles.corner, styles.processing]}>
      <ActivityIndicator aria-label={t('loading')} size={20} color={white} />
    </View>
  )
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 15, width: 40, height: 40 },
  upload: { start: 15 },
  processing: {
    end: 15,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: black25,
  },
})
