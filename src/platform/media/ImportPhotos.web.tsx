import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { importFiles } from '../browser/photoImport'
import { systemAlert } from '../device/systemAlert.web'
import { tellOfChange } from './photoLibrary.web'

async function bring(chosen: Iterable<File>, onImport: () => void) {
  const { unreadable, noRoom } = await importFiles(chosen)
  tellOfChange()
  onImport()
  const reasons = [
    unreadable.length && `This browser cannot read ${unreadable.join(', ')}.`,
    noRoom.length && `This browser has no room left for ${noRoom.join(', ')}.`,
  ].filter(Boolean)
  if (reasons.length) await systemAlert({ title: 'Not added', message: reasons.join('\n\n'), buttons: ['OK'] })
}

/**
 * Brings photos and videos from the computer's files into the browser's photo library: chosen by this button, or
 * dropped anywhere on the page while it is there.
 */
export function ImportPhotos({ bottom, onImport }: { bottom: number; onImport: () => void }) {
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
        bring(event.dataTransfer?.files ?? [], tell)
      },
      { signal, capture: true }, // before the app hears of shared files
    )
    return () => listening.abort()
  }, [])

  return (
    <View style={[styles.place, { bottom }]}>
      <button type="button" style={look} onClick={() => chooser.current?.click()}>
        + Photos from this computer
      </button>
      <input
        ref={chooser}
        type="file"
        accept="image/*,video/*"
        multiple
        hidden
        onChange={({ target }) => {
          bring([...(target.files ?? [])], onImport)
          target.value = ''
        }}
      />
    </View>
  )
}

const look = {
  padding: '12px 18px',
  border: 0,
  borderRadius: 24,
  font: '600 14px/1.2 system-ui, sans-serif',
  color: '#1c1b1f',
  background: '#f3edf7',
  boxShadow: '0 4px 16px #0004',
  cursor: 'pointer',
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'box-none' },
})
