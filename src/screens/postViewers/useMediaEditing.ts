import { useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { answerWithin } from '@/platform/answerWithin'
import { useAppState } from '@/platform/app/useAppState'
import { openEditor } from '@/platform/media/mediaEditor'
import { openImglyEditor } from '@/workflows/mediaEditor/openImglyEditor'

interface EditedFile {
  file_path?: string | null
  local_path?: string | null
}

const addressOf = (file?: EditedFile | null) => file?.file_path ?? file?.local_path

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

    /** Others may have edited the file, too: `sync` brings their form of it, which would else be lost. */
    edit(
      find: () => EditedFile | null | undefined,
      sync: () => Promise<unknown>,
      mediaType: string,
      replaceNewMedia: (uri: string) => unknown,
    ) {
      const address = addressOf(find())
      if (!address) return
      const latest = () => addressOf(find()) ?? address
      let isOpening = false
      openImglyEditor({
        localResult: answerWithin(patience, sync()).then(latest, latest),
        mediaType,
        skipVideoTrim: true,
        replaceNewMedia,
        switchPreloader(change) {
          isOpening = change(isOpening)
          setLoadingIMGLY(isOpening)
        },
      })
    },
  }
}
