import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { later } from '@/components/later'
import { Modal } from '@/components/modals/Modal'
import { txtIcnDefault } from '@/components/tokens'
import { type EditorResult, type EditorSettings, openEditor } from '@/platform/media/mediaEditor'

/** What each tool is given: a file of this device, and the way to hand over a new one. */
export interface ToolProps {
  source: string
  settings: EditorSettings
  onDone: (result: EditorResult | null) => void
}

/** The tools that there are, by the name under which the settings ask for them. */
const tools: Record<string, ComponentType<ToolProps>> = {
  transform: later(() => import('./PhotoCropper'), 'PhotoCropper'),
  trim: later(() => import('./VideoTrimmer'), 'VideoTrimmer'),
}
const madeFor = { photo: ['transform'], video: ['trim'] }

/** Lies over the app while a photo or a video is being edited. */
export function MediaEditor() {
  const editor = useStore(openEditor, (state) => state.editor)
  const name = editor && madeFor[editor.kind].find((tool) => editor.settings.tools.includes(tool))
  const Tool = name && tools[name]

  return (
    <Modal isShown={!!editor} backdropColor={txtIcnDefault} onClose={() => editor?.close(null)}>
      <View style={styles.editor}>
        {editor && Tool && <Tool source={editor.source} settings={editor.settings} onDone={editor.close} />}
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({ editor: { flex: 1, alignSelf: 'stretch' } })
