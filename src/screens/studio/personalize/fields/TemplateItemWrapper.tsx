import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { bgDefault, btnDisabled, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import { useCardsSizes } from '../../useCardsSizes'

interface TemplateItemWrapperProps extends PropsWithChildren {
  /** Its place among all fields, which tells where the line begins and ends. */
  index: number
  allItemsLength: number
  step?: number
  /** A moment of the preview in which the field can be seen. */
  screenShotUrl?: string | null
  /** For a photo: what a press on the moment does. */
  openStudioPicker?: () => void
}

/** A field as a step of the whole: its number on the line that joins them, and where it will be in the film. */
export function TemplateItemWrapper(props: TemplateItemWrapperProps) {
  const { index, allItemsLength, step, screenShotUrl, openStudioPicker, children } = props
  const { t } = useTranslation()
  const { CUSTOMIZE_SELECTED_MEDIA_WIDTH: width, CUSTOMIZE_SELECTED_MEDIA_HEIGHT: height } = useCardsSizes()

  return (
    <View style={styles.row}>
      <View style={styles.steps}>
        <View style={[styles.line, index === 0 && styles.first, index + 1 === allItemsLength && styles.last]} />
        <View style={styles.circle}>
          <Text variant="bold14">{step}</Text>
        </View>
      </View>
      {!!screenShotUrl && (
        <CustomPressable
          aria-label={t('addPhoto')}
          aria-hidden={!openStudioPicker}
          disabled={!openStudioPicker}
          buttonStyle={[styles.moment, { width: width - 6, height: height - 4 }]}
          onPress={openStudioPicker}
        >
          <Image
            source={getCachedUrl(screenShotUrl)}
            accessibilityLabel=""
            contentFit="cover"
            style={{ width, height }}
          />
        </CustomPressable>
      )}
      <View style={styles.field}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 12 },
  steps: { alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', width: 35 },
  line: { position: 'absolute', top: 0, bottom: 0, width: 2, backgroundColor: btnDisabled },
  first: { top: '50%' },
  last: { bottom: '50%' },
  circle: {
    width: 35,
    height: 35,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: btnDisabled,
    borderRadius: 17.5,
    backgroundColor: white,
  },
  moment: { marginVertical: 6, overflow: 'hidden', borderRadius: 10, backgroundColor: bgDefault },
  field: { flex: 1, paddingVertical: 10 },
})
