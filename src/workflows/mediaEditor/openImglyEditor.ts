import { getCachedUrl } from '@/api/files/mediaFiles'
import { rememberScreen } from '@/bridge/navigation'
import { cautionPopUp, requestFailedPopUp } from '@/bridge/popUps'
import { t } from '@/localization/translate'
import { files } from '@/platform/files'
import { canDraw } from '@/platform/media/drawingEngine'
import { mediaCache } from '@/platform/media/mediaCache'
import { mediaEditor } from '@/platform/media/mediaEditor'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { StateHelper, WorkflowRunner } from '@/store'
import { settingsFor } from './settings'

interface EditorCall {
  /** The address of the medium, on this device or not. It may still have to be found out. */
  localResult: string | Promise<string>
  /** A photo type opens the photo editor, any other the video editor. */
  mediaType: string
  /** Takes the new file, with its size in bytes. */
  replaceNewMedia: (uri: string, size: number, type: 'photo' | 'video') => unknown
  /** Sets the caller's busy indicator, which is on until the editor has closed. */
  switchPreloader: (change: (isBusy: boolean) => boolean) => void
  /** Leaves the length of a video to the person. */
  skipVideoTrim?: boolean
  /** Counts instead of what the editor says about changes. */
  skipHasChangesFlag?: boolean
}

/**
 * Opens the editor for a photo or a video. Ends when the editor is open, or cannot be. Whoever has left while it was on
 * its way gets none: it would lie over what they do elsewhere.
 */
export async function openImglyEditor({ localResult, mediaType, switchPreloader, ...call }: EditorCall) {
  const isPhoto = mediaType === 'photo' || mediaType === 'brisvale:photo'
  if (isPhoto && !canDraw()) return cautionPopUp(t('photosNotEditable'))
  const close = () => {
    StateHelper.setIn(['imglyIsOpen'], false)
    switchPreloader((isBusy) => !isBusy)
  }

  const isWanted = rememberScreen()
  switchPreloader((isBusy) => !isBusy)
  try {
    const { imglyStickersData } = await WorkflowRunner.run(['effects', 'getImglyStickers'])
    const stickers = imglyStickersData?.imglyStickers ?? [] // without them the editor opens all the same
    const settings = settingsFor({ isPhoto, stickers, skipVideoTrim: call.skipVideoTrim })
    const source = await fetchMedium(await localResult, isPhoto)
    if (!isWanted()) return close()
    if (isPhoto) StateHelper.setIn(['imglyIsOpen'], true)
    const editing = isPhoto ? mediaEditor.editPhoto(source, settings) : mediaEditor.editVideo(source, settings)
    handOver(editing, isPhoto ? 'photo' : 'video', call).finally(close)
  } catch {
    close()
    if (isWanted()) requestFailedPopUp()
  }
}

/** The editor draws no HEIC, which most iPhones take: a photo comes to it as it would go to others. */
async function fetchMedium(address: string, isPhoto: boolean) {
  if (files.isOnDevice(address)) return isPhoto ? photoLibrary.fileToSend(address, 'photo') : address
  if (isPhoto) return files.keepPhoto(getCachedUrl(address), 'file.jpg')
  return files.keep((await mediaCache.heldVideo(address)) ?? getCachedUrl(address), 'Video.mp4')
}

async function handOver(
  editing: ReturnType<typeof mediaEditor.editPhoto>,
  type: 'photo' | 'video',
  { replaceNewMedia, skipHasChangesFlag }: Pick<EditorCall, 'replaceNewMedia' | 'skipHasChangesFlag'>,
) {
  try {
    const result = await editing
    if (!result || !(skipHasChangesFlag ?? result.hasChanges)) return
    await replaceNewMedia(result.uri, (await files.info(result.uri))?.size ?? 0, type)
  } catch {} // the caller tells of its own failures
}
