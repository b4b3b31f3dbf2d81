import { useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { answerWithin } from '@/platform/answerWithin'
import { useAppState } from '@/platform/app/useAppState'
import { openEditor } from '@/platform/media/mediaEditor'
import { openImglyEditor } from '@/workflows/mediaEditor/openImglyEditor'
import { photoOf } from '@/workflows/othersChanges'
import { keepEditedFile, unsentEditOf } from './useUnsentEdit'

/** How long somebody waits to see whether the file is still the latest one. */
const patience = 3000

/** Takes the file of a post or an album item to the photo and video editor. */
export function useMediaEditing() {
  /** From the call until the editor has closed again. */
  const [loadingIMGLY, setLoadingIMGLY] = useState(false)
  const isEditing = useStore(openEditor, ({ editor }) => !!editor)

  const appState = useAppState()
  useEffect(() => {
    if (appState.state === 'active') setLoadingIMGLY(false)
  }, [appState])

  return {
    loadingIMGLY,
    /** Nothing can be done meanwhile, but in the editor. */
    isEditorOnItsWay: loadingIMGLY && !isEditing,

    /**
     * Others may have edited the file, too: `sync` brings their form of it. What comes of it is kept until it is sent, and
     * edited further if that was put off.
     */
    edit(
      { id, type }: { id: string; type: string },
      find: () => Parameters<typeof photoOf>[0],
      sync: () => Promise<unknown>,
      send: (uri: string) => unknown,
    ) {
      let address = photoOf(find())
      if (!address) return
      const latest = () => {
        address = photoOf(find()) || address
        return address
      }
      let isOpening = false
      openImglyEditor({
        localResult: unsentEditOf(id)?.photo ?? answerWithin(patience, sync()).then(latest, latest),
        mediaType: type,
        skipVideoTrim: true,
        replaceNewMedia(uri) {
          keepEditedFile(id, uri, address)
          return send(uri)
        },
        switchPreloader(change) {
          isOpening = change(isOpening)
          setLoadingIMGLY(isOpening)
        },
      })
    },
  }
}
