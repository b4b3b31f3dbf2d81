/*
 * Connects one template item to the form and picks the component that draws it by its type and by
 * whether the form is being filled in or read back. Values come from useController and go back
 * through its onChange, while the picker, the large photo and the writing of text are left to the
 * screen. Soundtracks and some texts are drawn bare; the rest goes into TemplateItemWrapper.
 */
import { type Control, useController } from 'react-hook-form'
import type { TemplateItem } from '@/store'
import { rulesOf, type TemplateForm } from '../templateForm'
import type { useSoundtrack } from '../useSoundtrack'
import type { LocalMedia } from '../useTemplatePhotos'
import { ColorField } from './ColorField'
import { PhotoChoiceField } from './PhotoChoiceField'
import { PhotoField } from './PhotoField'
import { SoundtrackField } from './SoundtrackField'
import { TemplateItemWrapper } from './TemplateItemWrapper'
import { TextField, WrittenText } from './TextField'

interface CustomizeItemProps {
  control: Control<TemplateForm>
  item: TemplateItem
  index: number
  allItemsLength: number
  /** The form is read back before the film is ordered. */
  isPreview: boolean
  media?: LocalMedia
  soundtrack: ReturnType<typeof useSoundtrack>
  openPicker: (fieldName: string) => void
  openPreviewModal: (fieldName: string) => void
  /**
   * Takes the whole item, since the sheet needs its placeholders and rules, whereas the two
   * callbacks for photos get by with the key.
   */
  handlEditText: (item: TemplateItem) => void
  setShowPersonalMessageModal: (message: string) => void
}

/** One field of a template. What this version of the app does not know is left out. */
export function CustomizeItem(props: CustomizeItemProps) {
  const { control, item, index, allItemsLength, isPreview, media, soundtrack } = props
  // Stands before every return because hooks have to run in the same order on each render. It also
  // gives the form the rules of a field that is then not drawn.
  const { field, fieldState } = useController({ control, name: item.key, rules: rulesOf(item) })
  // A field not filled in yet is undefined in the form; the components below expect a string.
  const value = field.value ?? ''
  const openPicker = () => props.openPicker(item.key)

  // Handled before the rest, as it has no place in the wrapper with its step and screenshot.
  if (item.type === 'audio_picker') {
    return (
      <SoundtrackField
        item={item}
        value={value}
        isPreview={isPreview}
        soundtrack={soundtrack}
        onChange={field.onChange}
      />
    )
  }

  if (item.type === 'text' && isPreview && !value) return null // it was left out

  // Used for texts in the preview; a press shows the whole text in the screen's message modal.
  const written = <WrittenText item={item} value={value} onPress={() => props.setShowPersonalMessageModal(value)} />
  // Without a screenshot to stand beside, the text needs no wrapper.
  if (item.type === 'text' && isPreview && !item.screenShotUrl) return written

  // Functions rather than elements, so that just the matching one is built.
  const entry = {
    text: () =>
      isPreview ? (
        written
      ) : (
        <TextField item={item} value={value} error={fieldState.error} onPress={() => props.handlEditText(item)} />
      ),
    photo: () => (
      <PhotoField
        item={item}
        value={value}
        hasError={fieldState.invalid}
        isPreview={isPreview}
        media={media}
        openPicker={openPicker}
        openPreview={() => props.openPreviewModal(item.key)}
      />
    ),
    photo_picker: () => <PhotoChoiceField item={item} value={value} isPreview={isPreview} onChange={field.onChange} />,
    color: () => <ColorField item={item} value={value} onChange={field.onChange} />,
  }[item.type]
  // A type without an entry above gives undefined, and calling that would throw.
  if (!entry) return null
  // The wrapper gets a way to the picker for photos alone; for other types it is undefined.
  return (
    <TemplateItemWrapper
      index={index}
      allItemsLength={allItemsLength}
      step={item.step}
      screenShotUrl={item.screenShotUrl}
      openStudioPicker={item.type === 'photo' ? openPicker : undefined}
    >
      {entry()}
    </TemplateItemWrapper>
  )
}
