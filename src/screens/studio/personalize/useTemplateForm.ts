import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useForm } from 'react-hook-form'
import { forgetDrafts } from '@/api/unansweredDrafts'
import { useWhenever } from '@/components/useWhenever'
import { randomId } from '@/platform/randomId'
import { keepEntry, persist, type StudioTemplate, store, unsavedEntry } from '@/store'
import { hasArrived } from '@/workflows/studio/order'
import { initialValues, type TemplateForm } from './templateForm'

/** The form of a film. What was entered is there again after the app was killed. */
export function useTemplateForm(template: StudioTemplate) {
  const { uid } = template
  const [found] = useState(() => unsavedEntry('film', uid)?.entry)
  const [kept] = useState(() => (found && !hasArrived(found) ? found : undefined))
  useWhenever([], () => {
    if (!found || kept) return
    keepEntry('film', uid)
    forgetDrafts([found.draft]) // whoever orders the same again means it
  })
  /** By which its order is known: another form of the same template can be for another child. */
  const [draft] = useState(() => kept?.draft ?? randomId())
  /** What nobody has entered: it is not kept. */
  const proposed = useRef(initialValues(template))
  /** What was there already, maybe from the last time: whoever only looks at it goes without a question. */
  const opened = useRef(withEntered(proposed.current, kept?.entered))
  const isOver = useRef(false)

  const form = useForm<TemplateForm>({ defaultValues: opened.current })
  const { getValues, setValue, subscribe } = form

  const differingFrom = (values: TemplateForm) =>
    Object.entries(getValues()).filter(([key, value]) => value !== values[key])
  const keep = useEffectEvent(() => {
    if (isOver.current) return
    const entered = differingFrom(proposed.current)
    keepEntry('film', uid, entered.length ? { draft, entered: Object.fromEntries(entered) } : undefined)
  })
  useEffect(() => subscribe({ formState: { values: true }, callback: () => keep() }), [subscribe])

  return {
    ...form,
    draft,
    hasChanges: () => differingFrom(opened.current).length > 0,
    wasProposed: (key: string) => !!proposed.current[key],
    /** Fills a field as if it had always been so. */
    propose(key: string, value: string) {
      proposed.current[key] = value
      opened.current[key] = value
      setValue(key, value, { shouldValidate: true })
    },
    /** The film is ordered, or nobody wants it any more. */
    finish() {
      isOver.current = true
      if (store.getState().unsavedEntries.film?.[uid]?.draft === draft) keepEntry('film', uid) // not the next one's
      forgetDrafts([draft])
      persist.flush()
    },
  }
}

/** What was entered, in the fields that the template still has. */
const withEntered = (proposed: TemplateForm, entered: TemplateForm = {}): TemplateForm =>
  Object.fromEntries(Object.entries(proposed).map(([key, value]) => [key, entered[key] ?? value]))
