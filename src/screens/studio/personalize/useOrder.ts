import { useIsFocused } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { AnalyticsName } from '@/analytics/names'
import { knownFailure, type SaveResult } from '@/api/failures'
import { cautionPopUp, orderedBeforePopUp, requestFailedPopUp, studioValidationErrorPopUp } from '@/bridge/popUps'
import { useWhenever } from '@/components/useWhenever'
import { t } from '@/localization/translate'
import {
  ERROR_MESSAGE,
  GenerateVideoErrors,
  type StudioTemplate,
  store,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { openStudio } from '@/workflows/openStudio'
import { ORDERED_BEFORE } from '@/workflows/studio/order'
import type { TemplateForm } from './templateForm'

interface Order {
  template: StudioTemplate
  /** By which the form is known. */
  draft: string
  /** The form is being read back: only then is anything ordered. */
  isPreview: boolean
  /** Sends the form again, as a press on the button would. */
  submit: () => void
  /** Hears how each order has ended. */
  noteOrder: (result: SaveResult) => void
}

/** What the service says when the form, or the balance, has to change first. */
const { NOT_ENOUGH_GEMS } = GenerateVideoErrors
const { FORBIDDEN_RESOURCE, UNKNOWN_LETTERS } = ERROR_MESSAGE
const refusals = [NOT_ENOUGH_GEMS, FORBIDDEN_RESOURCE, UNKNOWN_LETTERS]

const balance = () => store.getState().gems ?? 0

/** Has the film made and pays for it. With too few gems it waits until there are enough. */
export function useOrder({ template, draft, isPreview, submit, noteOrder }: Order) {
  const { uid, name } = template
  const gems = useCustomSelector((state) => state.gems) ?? 0
  // It may have changed since the templates were loaded: whoever reads the form back sees what it costs now.
  useWhenever([isPreview], () => {
    if (isPreview) WorkflowRunner.run(['studio', 'getStudioTemplates'])
  })
  const latest = useCustomSelector((state) => state.studioTemplates?.find((each) => each.uid === uid)) ?? template
  const price = latest.priceGems || 0
  const isFocused = useIsFocused()
  const [isOrdered, setIsOrdered] = useState(false)
  /** With how many gems the server has refused the last time. */
  const [refusal, setRefusal] = useState<{ gems: number }>()
  const [isShortOfGems, setIsShortOfGems] = useState(false)
  /** Whether the order may be repeated by itself: once after each press, and once after each rise of the balance. */
  const mayRepeat = useRef(false)

  const log = (action: string, params: object = {}) =>
    WorkflowRunner.run(['analytics', 'logEvent'], {
      eventName: AnalyticsName.Purchase,
      params: { template_id: uid, price, action, ...params },
    })

  /** Tells what has to be changed first: the photos, as one of them can't be used any more, or the text of a field. */
  const order = async (formData: TemplateForm) => {
    const before = balance()
    const answer = await WorkflowRunner.run(['studio', 'generateVideo'], { template, formData, draft })
    const reason = answer === true ? undefined : knownFailure(answer, refusals)
    noteOrder(answer === true ? 'saved' : reason ? 'refused' : 'failed')
    if (answer === true) {
      await WorkflowRunner.run(['iap', 'updateMe'])
      WorkflowRunner.run(['studio', 'getStudioTemplates'])
      setIsOrdered(true)
      log('studio_video_purchase', { template_name: name })
    } else if (reason === NOT_ENOUGH_GEMS) {
      if (balance() >= price) await WorkflowRunner.run(['studio', 'getStudioTemplates']) // it costs more by now
      setRefusal({ gems: balance() })
      log('not_enough_gems', { user_gems_count: before })
    } else if (answer === ORDERED_BEFORE) {
      await WorkflowRunner.run(['iap', 'updateMe'])
      orderedBeforePopUp()
    } else if (reason === FORBIDDEN_RESOURCE) {
      studioValidationErrorPopUp()
      return 'photos'
    } else if (reason === UNKNOWN_LETTERS) {
      cautionPopUp(t('studioUnknownLetters'))
      return { field: template.items.find(({ key }) => answer.endsWith(` ${key}`))?.key }
    } else if (store.getState().authorized) {
      requestFailedPopUp()
    }
    return undefined
  }

  // Whoever has opened something else meanwhile is not called away from it.
  useWhenever([isOrdered, isFocused], () => {
    if (isOrdered && isFocused) openStudio({ shouldLandOnVideos: true })
  })

  useWhenever([refusal, gems], () => {
    if (!refusal || !isPreview) return
    const isEnough = price > 0 && gems >= price
    if (!isEnough || !(gems > refusal.gems || mayRepeat.current)) return setIsShortOfGems(true)
    mayRepeat.current = false
    setRefusal(undefined)
    setIsShortOfGems(false)
    setTimeout(submit) // the order that was refused comes to its end first
  })

  return {
    order,
    /** The template as the service has it now. */
    latest,
    price,
    gems,
    isOrdered,
    isShortOfGems,
    hideShortage: () => setIsShortOfGems(false),
    allowRepeat() {
      mayRepeat.current = true
    },
    /** What is changed now has to be read again before it is paid. */
    giveUp: () => setRefusal(undefined),
  }
}
