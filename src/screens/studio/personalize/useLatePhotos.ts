import { useWhenever } from '@/components/useWhenever'
import { type StudioTemplate, useCustomSelector, WorkflowRunner } from '@/store'
import { newestPhotos } from '@/workflows/studio/autofill'
import { middleSizeOf } from './templateForm'
import type { useTemplateForm } from './useTemplateForm'

interface LatePhotos {
  template: StudioTemplate
  form: Pick<ReturnType<typeof useTemplateForm>, 'getValues' | 'propose' | 'wasProposed'>
  /** Somebody has chosen a photo for the field, or has cancelled one. */
  wasPicked: (fieldName: string) => boolean
}

/** Proposes photos that were still on their way when the form was opened, for fields that nobody has touched. */
export function useLatePhotos({ template, form, wasPicked }: LatePhotos) {
  const posts = useCustomSelector((state) => state.media)
  const photos = useCustomSelector((state) => state.studioPickerData)
  const fields = template.items.filter(({ type }) => type === 'photo').map(({ key }) => key)
  const findGaps = () => fields.filter((key) => !form.getValues(key) && !form.wasProposed(key) && !wasPicked(key))

  useWhenever([posts], () => {
    if (findGaps().length) WorkflowRunner.run(['studio', 'getAccountPhotos'])
  })
  useWhenever([photos], () => {
    const chosen = Object.values(form.getValues())
    const others = newestPhotos(2 * fields.length)
      .map(({ file_path }) => middleSizeOf(file_path))
      .filter((address) => !chosen.includes(address))
    for (const key of findGaps()) {
      const address = others.shift()
      if (address) form.propose(key, address)
    }
  })
}
