/*
 * Leads from a press through the picker and the editor to the result screen. `open` asks for the
 * media library, and the answer decides whether the picker shows; the picker hands its choice to
 * `edit`, which starts the editor, and what comes out travels on as route params. A route param
 * can start the same path without a press. Opening, picking and editing are joined into one signal
 * for the parent.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { type ComponentProps, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { getCorrectImageSize, getThumbnailFromLocalVideo } from '@/api/files/mediaFiles'
import type { StudioTabParams } from '@/bridge/routes'
import { SolidButton } from '@/components/buttons/SolidButton'
import { useSetParams } from '@/components/navigation/useSetParams'
import { RichText } from '@/components/RichText'
import { Text } from '@/components/Text'
import { DeviceMetrics, textStyles, transparent, txtIcnDefault } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useWhenever } from '@/components/useWhenever'
import { Preloader } from '@/components/widgets/Preloader'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { useTranslation } from '@/localization/translate'
import { SingleImagePickerModal } from '@/screens/avatars'
import { openImglyEditor } from '@/workflows/mediaEditor/openImglyEditor'
import { MARGIN } from '../useCardsSizes'
import { SlideCarousel } from './SlideCarousel'

/**
 * Derived from the picker's own props, in the variant where `isStudioPicker` is true, so that it
 * follows when the picker changes.
 */
type Picked = Parameters<
  Extract<ComponentProps<typeof SingleImagePickerModal>, { isStudioPicker: true }>['setImage']
>[0]

interface EditorTabProps {
  /** Tells while somebody is picking or editing. */
  onOccupied: (isOccupied: boolean) => void
}

/** Opens the editor for a photo or a video of the device. */
export function EditorTab({ onOccupied }: EditorTabProps) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<StudioTabParams, 'Studio'>>()
  const setParams = useSetParams<'Studio'>()
  const [isPicking, setIsPicking] = useState(false)
  const [isEditing, setIsEditing] = useState(false)
  // The creation time of the picked medium, passed from one picker callback to the other. It is a
  // ref because nothing on screen depends on it.
  const taken = useRef<number>(undefined)
  const [isOpening, run] = useBusy()

  const open = () => run(async () => setIsPicking(await requestMediaLibrary()))

  useWhenever([params?.shouldOpenImgly], () => {
    if (!params?.shouldOpenImgly) return
    // Set back before opening, so that a later request with true is a change again. A run caused
    // by this reset ends at the check above.
    setParams({ shouldOpenImgly: false })
    open()
  })

  useEffect(() => {
    onOccupied(isOpening || isPicking || isEditing)
    // Reports false when the tab goes away, even if picking or editing was still under way.
    return () => onOccupied(false)
  }, [isOpening, isPicking, isEditing, onOccupied])

  const edit = ({ uri: localResult, mediaType, id }: Picked) => {
    // Read and cleared at once, so that this time can't end up on a later medium that reports
    // none. The picker has to call `setContentDate` before `setImage`, or the time is missing
    // here.
    const creationTime = taken.current
    taken.current = undefined
    openImglyEditor({
      localResult,
      mediaType,
      switchPreloader: setIsEditing,
      skipVideoTrim: true,
      skipHasChangesFlag: true,
      async replaceNewMedia(uri, _, type) {
        // A video is measured by its thumbnail, while `uri` still leads to the video itself. Where
        // measuring fails, `size` is undefined, the spread adds nothing, and the result screen
        // works without width and height.
        const picture = type === 'video' ? await getThumbnailFromLocalVideo(uri) : uri
        const size = await getCorrectImageSize(picture).catch(() => undefined) // it can be shown all the same
        navigation.navigate('StudioEditorResultScreen', { uri, mediaType: type, creationTime, id, ...size })
      },
    })
  }

  return (
    <View style={styles.tab}>
      <SlideCarousel onPress={open} />
      <Text role="heading" variant="bold20" style={styles.title}>
        {t('studioEditor.title')}
      </Text>
      <RichText style={styles.text}>{t('studioEditor.subTitle')}</RichText>
      <View style={styles.button}>
        <SolidButton
          title={t('studioEditor.buttonTitle')}
          color={transparent}
          borderColor={txtIcnDefault}
          borderWidth={2}
          func={open}
        />
      </View>
      <SingleImagePickerModal
        isStudioPicker
        isShow={isPicking}
        showModal={setIsPicking}
        setImage={edit}
        setContentDate={(time) => {
          taken.current = time
        }}
      />
      <Preloader showPreloader={isEditing} />
    </View>
  )
}

const isLow = DeviceMetrics.window.height < 700

/**
 * The button is placed absolutely, outside the flow; the bottom padding of 95 keeps the evenly
 * spread content above it.
 */
const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly', paddingBottom: 95 },
  title: { marginTop: isLow ? 4 : 15, marginHorizontal: MARGIN, lineHeight: 24, textAlign: 'center' },
  text: {
    ...textStyles.semiBold16,
    marginTop: 10,
    marginHorizontal: MARGIN + 10,
    lineHeight: 21,
    textAlign: 'center',
  },
  button: { position: 'absolute', bottom: 20 },
})
