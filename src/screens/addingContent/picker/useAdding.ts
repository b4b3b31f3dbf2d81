import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { AnalyticsButtons } from '@/analytics/names'
import { hasFailed, saveResultOf } from '@/api/failures'
import { cautionPopUp, maxSelectedMediaPopUp } from '@/bridge/popUps'
import { sayThatItIsKept, showToast } from '@/bridge/toasts'
import { useBusy } from '@/components/useBusy'
import { useStableCallback } from '@/components/useStableCallback'
import { takePhoto } from '@/deviceAccess/takePhoto'
import { t } from '@/localization/translate'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { store, WorkflowRunner } from '@/store'
import { latestOf } from '@/workflows/posts/shownPosts'
import { takenPhotos } from '@/workflows/uploads/takenPhotos'
import { saveToTimelines } from '../saveToTimelines'
import { uploadUserAvatarWithAutoCrop } from './setFirstAvatar'
import type { useSelection } from './useSelection'

interface Adding {
  timelineId: string
  selection: ReturnType<typeof useSelection>
  /** The first photo of a new Timeline becomes the picture of its child, too. */
  isFirstPhoto: boolean
  onAdded: () => void
}

/** Brings what was chosen to Timelines, or a photo that is taken now. What can't be added stays chosen. */
export function useAdding({ timelineId, selection, isFirstPhoto, onAdded }: Adding) {
  const { selectedImages, known, add, noteSave } = selection
  const navigation = useNavigation()
  const [isLoading, setIsLoading] = useState(false)
  const isMediaProcessing = useRef(false)
  const [isBusy, run] = useBusy()

  /** What does not get there stays chosen, and the person knows why. */
  const save = async (assets: readonly DeviceAsset[], timelineIds: string[], isWanted: () => boolean) => {
    setIsLoading(true)
    isMediaProcessing.current = true
    const { posts, hasFailed: isIncomplete } = await known.getContentForAdding(assets, timelineIds)
    isMediaProcessing.current = false
    if (isIncomplete) cautionPopUp(t('UploadFailed')) // the others go on their way
    const created = posts.length > 0 && (await saveToTimelines(posts, () => noteSave('saved')))
    noteSave(saveResultOf(created))
    if (hasFailed(created)) {
      setIsLoading(false)
      if (!isWanted()) sayWhatIsKept()
      return
    }
    onAdded()
    if (!created.length) showToast('extraToast', { text: t('alreadyOnTimeline', { count: posts.length }) })
    if (isWanted()) navigation.navigate('Timeline', { postId: latestOf(created, store.getState())?.id })
  }

  const saveToTimelineImmediately = (timelineIds = [timelineId]) =>
    run(async (isWanted) => {
      setIsLoading(true)
      const [first] = selectedImages
      if (isFirstPhoto && first) await uploadUserAvatarWithAutoCrop(first, timelineId)
      WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.MediaPickerSaveToTimeline })
      await save(selectedImages, timelineIds, isWanted)
    })

  const pickImageCamera = () =>
    run(async (isWanted) => {
      const taken = await takePhoto()
      if (!taken) return
      const photo = takenPhotos.keep(timelineId, taken)
      // Others that were taken, and could not be added, go with it.
      if (add([photo])) await save([...selectedImages, photo], [timelineId], isWanted)
      else maxSelectedMediaPopUp()
    })

  const sayWhatIsKept = () => {
    if (takenPhotos.toChoose(timelineId).length) sayThatItIsKept()
  }
  const leave = useStableCallback(() => {
    if (!isBusy) sayWhatIsKept() // else that is still to be seen
  })
  useEffect(() => leave, [leave])

  return { isLoading, setIsLoading, isMediaProcessing, saveToTimelineImmediately, pickImageCamera }
}
