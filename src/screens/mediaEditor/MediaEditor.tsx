/*
 * Shows whichever editor the `openEditor` store names, in a modal over the app. `editors` turns
 * the kind into a component, whose module is imported through a function. The tool gets the
 * store's own `close` as its `onDone`, so a finished tool and a dismissed modal end in the same
 * way, with null for no result.
 */
import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { later } from '@/components/loading/later'
import { MissingScreen } from '@/components/loading/MissingScreen'
import { Modal } from '@/components/modals/Modal'
import { txtIcnDefault } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { loadDrawingEngine } from '@/platform/media/drawingEngine'
import { type EditorResult, type EditorSettings, type OpenEditor, openEditor } from '@/platform/media/mediaEditor'
import { useCustomSelector } from '@/store'
import { Opening } from './Opening'

/** What each tool is given: a file of this device, and the way to hand over a new one. */
export interface ToolProps {
  source: string
  settings: EditorSettings
  onDone: (result: EditorResult | null) => void
}

const Missing = ({ onDone }: ToolProps) => <MissingScreen onBack={() => onDone(null)} />

/**
 * The photo editor's module is imported only after the drawing engine has loaded, so the order of
 * the two awaits matters to code that runs on import.
 */
const editors: Record<OpenEditor['kind'], ComponentType<ToolProps>> = {
  photo: later(
    async () => {
      await loadDrawingEngine()
      return import('./photo/PhotoEditor')
    },
    'PhotoEditor',
    <Opening />,
    Missing,
  ),
  video: later(() => import('./VideoTrimmer'), 'VideoTrimmer', <Opening />, Missing),
}

/** Lies over the app while a photo or a video is being edited. */
export function MediaEditor() {
  const editor = useStore(openEditor, (state) => state.editor)
  const Editor = editor && editors[editor.kind]
  const authorized = useCustomSelector((state) => state.authorized)
  // Losing the authorization closes an open editor without a result.
  useWhenever([authorized], () => {
    if (!authorized) editor?.close(null)
  })

  return (
    <Modal isShown={!!editor} backdropColor={txtIcnDefault} onClose={() => editor?.close(null)}>
      <View style={styles.editor}>
        {Editor && <Editor source={editor.source} settings={editor.settings} onDone={editor.close} />}
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({ editor: { flex: 1, alignSelf: 'stretch' } })
