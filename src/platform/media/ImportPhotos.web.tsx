import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { ink, white } from '@/assets/palette'
import { importedAssets, importFiles } from '../browser/photoImport'
import { withFallback } from '../text/fontFallback.web'
import type { ImportPhotosProps } from './ImportPhotos'
import { tellOfChange } from './photoLibrary.web'

// What reads when a photo was taken comes with the pickers: later there may be no connection.
import('exifreader').catch(() => {})

type Wanted = ImportPhotosProps['mediaTypes']

async function bring(chosen: readonly File[], mediaTypes: Wanted, onImport: ImportPhotosProps['onImport']) {
  const start = Date.now() / 1000
  const isWanted = ({ type }: File) => mediaTypes.includes(type.startsWith('video/') ? 'video' : 'photo')
  const unwanted = chosen.filter((file) => !isWanted(file)).map(({ name }) => name)
  const missing = await importFiles(chosen.filter(isWanted))
  tellOfChange()
  onImport({ ...missing, unwanted, added: (await importedAssets()).filter(({ added = 0 }) => added >= start) })
}

/**
 * Brings photos and videos from the computer's files into the browser's photo library: chosen by this button, or
 * dropped anywhere on the page while it is there.
 */
export function ImportPhotos({ bottom, title, mediaTypes, onImport }: ImportPhotosProps) {
  const chooser = useRef<HTMLInputElement>(null)
  const tell = useEffectEvent(onImport)

  useEffect(() => {
    const listening = new AbortController()
    const { signal } = listening
    addEventListener('dragover', (event) => event.preventDefault(), { signal })
    addEventListener(
      'drop',
      (event) => {
        event.preventDefault()
        bring([...(event.dataTransfer?.files ?? [])], mediaTypes, tell)
      },
      { signal, capture: true }, // before the app hears of shared files
    )
    return () => listening.abort()
  }, [mediaTypes])

  return (
    <View style={[styles.place, { bottom }]}>
      <button type="button" style={look} onClick={() => chooser.current?.click()}>
        {title}
      </button>
      <input
        ref={chooser}
        type="file"
        accept={mediaTypes.map((type) => accepted[type]).join()}
        multiple
        hidden
        onChange={({ target }) => {
          bring([...(target.files ?? [])], mediaTypes, onImport)
          target.value = ''
        }}
      />
    </View>
  )
}

const accepted = { photo: 'image/*', video: 'video/*' }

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
