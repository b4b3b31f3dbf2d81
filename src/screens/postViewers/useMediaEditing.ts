import { useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { useAppState } from '@/platform/app/useAppState'
import { openEditor } from '@/platform/media/mediaEditor'
import { openImglyEditor } from '@/workflows/mediaEditor/openImglyEditor'

interface EditedFile {
  file_path?: string | null
  local_path?: string | null
}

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

    edit(file: EditedFile | null | undefined, mediaType: string, replaceNewMedia: (uri: string) => unknown) {
      const address = file?.file_path ?? file?.local_path
      if (!address) return
      let isOpening = false
      openImglyEditor({
        localResult: address,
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
