import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { subscribe } from '@/api/client'
import { graphql } from '@/api/graphql'
import { ERROR_MESSAGE, store, useCustomSelector, WorkflowRunner } from '@/store'
import { StudioUploadStatus } from '@/workflows/studio/uploadMedia'
import { useTempUploadMedia } from '@/workflows/studio/useTempUploadMedia'
import { middleSizeOf } from './templateForm'

const imageConvertedForStudio = graphql(`
  subscription imageConvertedForStudio($accountUid: String!) {
    imageConvertedForStudio(accountUid: $accountUid) {
      mediaUid
      filePath
      uploadStatus
    }
  }
`)

/** A photo of the device that was picked for a field. */
export interface LocalMedia {
  localUri: string
  status: 'uploading' | 'failed' | 'ready'
  /** Its id on the server, while it is being converted there. */
  mediaUid?: string
}

interface Picked {
  /** One of the two: a photo of a Timeline, or one of the device. */
  mediaURL?: string | null
  localUri?: string | null
}

/** Brings the photos that are picked for a template to the server. A field has no value before its photo is there. */
export function useTemplatePhotos(setValue: (fieldName: string, value: string) => void) {
  const accountId = useCustomSelector((state) => state.accountId)
  const { uploadMedia } = useTempUploadMedia()
  const [localMediaData, setLocalMediaData] = useState<Record<string, LocalMedia>>({})
  /** By field, what was picked last: whatever comes back for an earlier one is of no interest. */
  const latest = useRef<Record<string, Picked | undefined>>({})
  /** News of photos whose ids are not known here yet. */
  const early = useRef(new Map<string, string | null>())

  const write = (fieldName: string, media?: LocalMedia) =>
    setLocalMediaData(({ [fieldName]: _, ...others }) => (media ? { ...others, [fieldName]: media } : others))

  const settle = (fieldName: string, localUri: string, filePath?: string | null) => {
    write(fieldName, { localUri, status: filePath ? 'ready' : 'failed' })
    if (filePath) setValue(fieldName, filePath)
  }

  const pick = async (fieldName: string, picked: Picked) => {
    const { mediaURL, localUri } = picked
    const before = localMediaData[fieldName]
    if (localUri && before?.localUri === localUri && before.status !== 'failed') return
    latest.current[fieldName] = picked
    if (!localUri) {
      write(fieldName)
      return setValue(fieldName, mediaURL ?? '')
    }

    write(fieldName, { localUri, status: 'uploading' })
    setValue(fieldName, '')
    const original = await uploadMedia({ localLink: localUri })
    if (latest.current[fieldName] !== picked) return
    if (original === ERROR_MESSAGE.BASIC_ERROR) return settle(fieldName, localUri)
    const { uid, file_path, uploadStudioStatus } = original
    if (uploadStudioStatus !== StudioUploadStatus.CONVERTING) return settle(fieldName, localUri, file_path)
    if (early.current.has(uid)) return settle(fieldName, localUri, early.current.get(uid))
    write(fieldName, { localUri, status: 'uploading', mediaUid: uid })
  }

  const hear = useEffectEvent((mediaUid: string, filePath?: string | null) => {
    const [fieldName, media] = Object.entries(localMediaData).find(([, each]) => each.mediaUid === mediaUid) ?? []
    if (fieldName && media) settle(fieldName, media.localUri, filePath)
    else early.current.set(mediaUid, filePath ?? null)
  })
  /** What was told while the line was down never comes. */
  const ask = useEffectEvent(async () => {
    const media = Object.values(localMediaData).flatMap(({ mediaUid }) => mediaUid ?? [])
    const states = media.length && (await WorkflowRunner.run(['studio', 'checkStatusStudioContent'], { media }))
    if (!states) return
    for (const mediaUid of media) {
      const state = states.find(({ uid }) => uid === mediaUid)
      if (state?.uploadStudioStatus !== StudioUploadStatus.CONVERTING) hear(mediaUid, state?.file_path)
    }
  })
  useEffect(() => {
    if (!accountId) return
    return subscribe(
      imageConvertedForStudio,
      { accountUid: accountId },
      ({ imageConvertedForStudio: news }) => hear(news.mediaUid, news.filePath),
      () => ask(),
    )
  }, [accountId])

  const cancel = (fieldName: string) => {
    latest.current[fieldName] = undefined
    write(fieldName)
    setValue(fieldName, '')
  }

  /**
   * Empties the fields whose photos the server doesn't have any more: those that were deleted from their Timeline or,
   * if it is none of them, those of the device, which it keeps for a day.
   */
  const dropLost = async (chosen: Record<string, string>) => {
    await WorkflowRunner.run(['studio', 'getAccountPhotos'])
    const timelines = Object.values(store.getState().studioPickerData ?? {})
    const known = timelines.flatMap(({ photos }) => photos.map(({ file_path }) => middleSizeOf(file_path)))
    const deleted = Object.keys(chosen).filter((name) => !localMediaData[name] && !known.includes(chosen[name] ?? ''))
    for (const fieldName of deleted) setValue(fieldName, '')
    if (deleted.length) return
    for (const [fieldName, { localUri }] of Object.entries(localMediaData)) {
      settle(fieldName, localUri)
      setValue(fieldName, '')
    }
  }

  const wasPicked = (fieldName: string) => fieldName in latest.current

  return { localMediaData, pick, cancel, dropLost, wasPicked }
}
