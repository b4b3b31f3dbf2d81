import { useIsFocused } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { AnalyticsName } from '@/analytics/names'
import { requestFailedPopUp, studioValidationErrorPopUp } from '@/bridge/popUps'
import { useWhenever } from '@/components/useWhenever'
import { ERROR_MESSAGE, type StudioTemplate, store, useCustomSelector, WorkflowRunner } from '@/store'
import { openStudio } from '@/workflows/openStudio'
import { GenerateVideoErrors } from '@/workflows/studio/order'
import type { TemplateForm } from './templateForm'

interface Order {
  template: StudioTemplate
  /** The form is being read back: only then is anything ordered. */
  isPreview: boolean
  /** Sends the form again, as a press on the button would. */
  submit: () => void
  /** Lets the screen go without a question. */
  setFree: () => void
}

const balance = () => store.getState().gems ?? 0

/** Has the film made and pays for it. With too few gems it waits until there are enough. */
export function useOrder({ template, isPreview, submit, setFree }: Order) {
  const { uid, name } = template
  const gems = useCustomSelector((state) => state.gems) ?? 0
  // It may have changed since the template was opened.
  const current = useCustomSelector((state) => state.studioTemplates?.find((each) => each.uid === uid))
  const price = (current ?? template).priceGems || 0
  const isFocused = useIsFocused()
  const [isOrdered, setIsOrdered] = useState(false)
  /** With how many gems the server has refused. */
  const [refusedWith, setRefusedWith] = useState<number>()
  const [isShortOfGems, setIsShortOfGems] = useState(false)
  /** Whether the order may be repeated by itself: once after each press, and once after each rise of the balance. */
  const mayRepeat = useRef(false)

  const log = (action: string, params: object = {}) =>
    WorkflowRunner.run(['analytics', 'logEvent'], {
      eventName: AnalyticsName.Purchase,
      params: { template_id: uid, price, action, ...params },
    })

  /** Tells whether one of the photos can't be used any more. */
  const order = async (formData: TemplateForm) => {
    const before = balance()
    const answer = await WorkflowRunner.run(['studio', 'generateVideo'], { template, formData })
    if (answer === true) {
      await WorkflowRunner.run(['iap', 'updateMe'])
      WorkflowRunner.run(['studio', 'getStudioTemplates'])
      setFree()
      setIsOrdered(true)
      log('studio_video_purchase', { template_name: name })
    } else if (answer === GenerateVideoErrors.NOT_ENOUGH_GEMS) {
      if (balance() >= price) await WorkflowRunner.run(['studio', 'getStudioTemplates']) // it costs more by now
      setRefusedWith(balance())
      log('not_enough_gems', { user_gems_count: before })
    } else if (answer.includes(ERROR_MESSAGE.FORBIDDEN_RESOURCE)) {
      studioValidationErrorPopUp()
      return true
    } else if (store.getState().authorized) {
      requestFailedPopUp()
    }
    return false
  }

  // Whoever has opened something else meanwhile is not called away from it.
  useWhenever([isOrdered, isFocused], () => {
    if (isOrdered && isFocused) openStudio({ shouldLandOnVideos: true })
  })

  useWhenever([refusedWith, gems], () => {
    if (refusedWith === undefined || !isPreview) return
    const isEnough = price > 0 && gems >= price
    if (!isEnough || !(gems > refusedWith || mayRepeat.current)) return setIsShortOfGems(true)
    mayRepeat.current = false
    setRefusedWith(undefined)
    setIsShortOfGems(false)
    setTimeout(submit) // the order that was refused comes to its end first
  })

  return {
    order,
    price,
    gems,
    isOrdered,
    isShortOfGems,
    hideShortage: () => setIsShortOfGems(false),
    allowRepeat() {
      mayRepeat.current = true
    },
    /** What is changed now has to be read again before it is paid. */
    giveUp: () => setRefusedWith(undefined),
  }
}
