import { useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { ink, white } from '@/assets/palette'
import { isVideo, withType } from '../browser/chosenFile'
import { droppedFiles } from '../browser/droppedFiles'
import { importFiles, importProgress } from '../browser/photoImport'
import { withFallback } from '../text/fontFallback.web'
import type { ImportPhotosProps } from './ImportPhotos'
import { photoLibrary, tellOfChange } from './photoLibrary.web'

// What reads when a photo was taken comes with the pickers: later there may be no connection.
import('exifreader').catch(() => {})

type Wanted = ImportPhotosProps['mediaTypes']

async function bring(
  chosen: readonly File[],
  mediaTypes: Wanted,
  { onBegin, onImport }: Pick<ImportPhotosProps, 'onBegin' | 'onImport'>,
) {
  const files = chosen.map(withType)
  const isWanted = (file: File) => mediaTypes.includes(isVideo(file) ? 'video' : 'photo')
  const unwanted = files.filter((file) => !isWanted(file)).map(({ name }) => name)
  onBegin()
  onImport({ ...(await importFiles(files.filter(isWanted), tellOfChange)), unwanted })
}

/**
 * Brings photos and videos from the computer's files into the browser's photo library: chosen by this button, or
 * dropped anywhere on the page while it is there. The button counts them.
 */
export function ImportPhotos({ bottom, title, mediaTypes, onBegin, onImport }: ImportPhotosProps) {
  const chooser = useRef<HTMLInputElement>(null)
  const { done, total } = useSyncExternalStore(photoLibrary.listen, importProgress)
  const take = (chosen: Iterable<File> | null) => bring([...(chosen ?? [])], mediaTypes, { onBegin, onImport })
  const takeDropped = useEffectEvent(take)

  useEffect(() => {
    const listening = new AbortController()
    const { signal } = listening
    addEventListener('dragover', (event) => event.preventDefault(), { signal })
    addEventListener(
      'drop',
      async (event) => {
        event.preventDefault()
        takeDropped(await droppedFiles(event))
      },
      { signal, capture: true }, // before the app hears of shared files
    )
    return () => listening.abort()
  }, [])

  return (
    <View style={[styles.place, { bottom }]}>
      <button type="button" dir="auto" style={look} onClick={() => chooser.current?.click()}>
        {total ? `${done} / ${total}` : title}
      </button>
      <input
        ref={chooser}
        type="file"
        accept={mediaTypes.map((type) => accepted[type]).join()}
        multiple
        hidden
        onChange={({ target }) => {
          take(target.files)
          target.value = ''
        }}
      />
    </View>
  )
}

/** Windows does not take an iPhone's photos for pictures. An iPhone that is asked for them no longer converts them. */
const fromIphones = navigator.userAgent.includes('Windows') ? ',.heic,.heif' : ''
const accepted = { photo: `image/*${fromIphones}`, video: 'video/*' }

const look = {
  padding: '12px 18px',
  border: 0,
  borderRadius: 24,
  font: `14px/1.2 ${withFallback('MontserratSemiBold')}`,
  color: ink,
  background: white,
  boxShadow: '0 4px 16px #0004',
  cursor: 'pointer',
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'box-none' },
})
