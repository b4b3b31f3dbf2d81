import { useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { AnalyticsButtons } from '@/analytics/names'
import { cautionPopUp } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { takePhoto } from '@/deviceAccess/takePhoto'
import { t } from '@/localization/translate'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { type PostDraft, WorkflowRunner } from '@/store'
import { draftOfTakenPhoto } from '@/workflows/uploads/pickedAssets'
import { saveToTimelines } from '../saveToTimelines'
import type { useSelection } from './useSelection'

/** Brings what was chosen to Timelines, or a photo that is taken now. What can't be added stays chosen. */
export function useAdding(timelineId: string, selection: ReturnType<typeof useSelection>, onAdded: () => void) {
  const { selectedImages, known, add } = selection
  const navigation = useNavigation()
  const [isLoading, setIsLoading] = useState(false)
  const isMediaProcessing = useRef(false)
  const [, run] = useBusy()

  const save = async (posts: PostDraft[]) => {
    const created = await saveToTimelines(posts)
    if (!created) return false
    onAdded()
    navigation.navigate('Timeline', { postId: created[0]?.postId })
    return true
  }

  const saveToTimelineImmediately = (timelineIds = [timelineId]) => run(() => saveChosen(timelineIds))

  const saveChosen = async (timelineIds: string[]) => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.MediaPickerSaveToTimeline })
    setIsLoading(true)
    isMediaProcessing.current = true
    const { posts, hasFailed } = await known.getContentForAdding(selectedImages, timelineIds)
    isMediaProcessing.current = false
    if (hasFailed) cautionPopUp(t('UploadFailed')) // the others go on their way
    if (!posts.length || !(await save(posts))) setIsLoading(false) // else the screen leaves
  }

  const pickImageCamera = async () => {
    if (isLoading) return
    setIsLoading(true)
    const photo = await takePhoto()
    if (photo) {
      const draft = await draftOfTakenPhoto(photo)
      if (await save([{ ...draft, timelineIds: [timelineId] }])) return
      known.add(draft)
      add([inLibrary(photo)])
    }
    setIsLoading(false)
  }

  return { isLoading, setIsLoading, isMediaProcessing, saveToTimelineImmediately, pickImageCamera }
}

/** A taken photo among those of the device, where it is not listed. */
const inLibrary = (uri: string): DeviceAsset => ({
  id: uri,
  uri,
  thumbnail: uri,
  mediaType: 'photo',
  width: 0,
  height: 0,
  duration: 0,
  timestamp: Date.now() / 1000,
  modificationTimestamp: Date.now() / 1000,
})
