/*
 * Holds the answers about a new child or pet, together with the step, the error and the busy flag,
 * and gives the screens the functions that change them. It begins with what restoredFlow makes of
 * the route's parameters or a paused draft. A child goes from the first question to name and date,
 * a pet passes through its kind first. After that a first run creates the timeline at once, while
 * others go on to the picture. A first run also records its progress on the way.
 */
import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useForm } from 'react-hook-form'
import { AppsflyerEvent } from '@/analytics/attribution'
import { AnalyticsButtons, AnalyticsName } from '@/analytics/names'
import { useAppsflyerTracking } from '@/analytics/useAppsflyerTracking'
import { rootReset } from '@/bridge/navigation'
import { unlessOffline } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { useSetParams } from '@/components/navigation/useSetParams'
import { useBusy } from '@/components/useBusy'
import { useWhenever } from '@/components/useWhenever'
import { calendarDay } from '@/formats/calendarDay'
import { presentDate } from '@/formats/serverClock'
import { t } from '@/localization/translate'
import { randomId } from '@/platform/randomId'
import {
  type FtueStep,
  ftueSteps,
  isAmidFirstRun,
  isInFirstRun,
  StateHelper,
  store,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { trackingFTUE } from '@/workflows/account/firstRun'
import { type Draft, fitsKind, restoredFlow, subjectKindOf } from './restoredFlow'
import { NewUserFlow, noType, petTypes, typesOfAccount } from './subjectKinds'
import { useAddBabyPetAnalytics } from './useAddBabyPetAnalytics'

/**
 * Built anew on each call, so that the titles are in the language of that moment. The index relies
 * on the order of the lists.
 */
const childOption = () => typesOfAccount()[0]
const petOption = () => typesOfAccount()[1]
const dogOption = () => petTypes()[0]

/**
 * The keys are 'child' and the types of pet, and open takes its argument type from them.
 */
const firstOfItsKind = {
  child: AppsflyerEvent.firstChild,
  dog: AppsflyerEvent.firstDog,
  cat: AppsflyerEvent.firstCat,
  other: AppsflyerEvent.firstOther,
}

/** What somebody has said so far about a new child or pet, and what leads on from there. */
export function useNewUserFlow() {
  const { params } = useRoute<RouteProp<RootParams, 'AddBabyPet'>>()
  const navigation = useNavigation()
  const setParams = useSetParams<'AddBabyPet'>()
  // Worked out once, when the form mounts, so later changes of the parameters don't overwrite
  // answers. A payload in the parameters goes before a paused draft. With a draft but no step the
  // flow starts at the first question, with the old answers filled in.
  const [restored] = useState(() => restoredFlow(params?.step, params?.payload ?? pausedDraft()))
  const isFirstRun = useCustomSelector(isInFirstRun)
  const hasTimeline = useCustomSelector((state) => !!state.timelineId)

  const [step, setStep] = useState<NewUserFlow>(restored.step)
  const [type, setType] = useState(restored.type)
  const [petType, setPetType] = useState(restored.petType)
  const [isBorn, setIsBorn] = useState(restored.isBorn)
  const [date, setDate] = useState(restored.date)
  const [image, setImage] = useState('')
  // Set when the picture is one that goes by an id; create then sends this id instead of the
  // picture.
  const [defaultImageId, setDefaultImageId] = useState<string | number>('')
  const [error, setError] = useState('')
  // One id for as long as the form lives, so a second attempt after a failure carries the same id
  // as the first.
  const [draftId] = useState(randomId)
  const [loading, run] = useBusy()
  const form = useForm({ defaultValues: { name: restored.name } })
  const name = form.watch('name')
  const kind = subjectKindOf(type.type, isBorn)
  const { logAppsflyerEvent } = useAppsflyerTracking()

  const isAtStart = step === NewUserFlow.SELECT_CHILD_OR_PET
  // Choosing a type alone doesn't count as begun; a name or a date does, once the first question
  // is left.
  const isBegun = !isAtStart && (!!name || !!date)
  useWhenever([isBegun, params?.isBegun], () => setParams({ isBegun }))
  useAddBabyPetAnalytics({ isFirstRun, type, petType, date })
  useDraft({ isKept: isFirstRun && step === NewUserFlow.BABY_NAME, name, date })

  // Does nothing outside a first run. After STEP_1 the screenStatus is the step that restoredFlow
  // returns to; after STEP_3 it goes to the name whatever the number says.
  const record = async (reached: FtueStep, screenStatus: NewUserFlow, draft: Draft) => {
    if (isFirstRun) await trackingFTUE(reached, { screenStatus, params: { ...draft }, ftueIsCompleted: false })
  }
  const day = date && calendarDay(date)

  /** A date of one kind means nothing for another. One that was brought along stays as long as it can be true. */
  const changeKind = (newType: typeof type, isNowBorn: boolean) => {
    setType(newType)
    setIsBorn(isNowBorn)
    // Judged by the arguments, because the state set above is not visible before the next render.
    // A restored due date in 2999 survives the change from born to expecting and is dropped by the
    // change back. If nothing was restored, the date goes on each call.
    if (!date || !restored.date || !fitsKind(date, subjectKindOf(newType.type, isNowBorn))) setDate(undefined)
  }

  // The name and isBorn are kept. The pet goes back to a dog, and the date follows the rule of
  // changeKind.
  const startOver = () => {
    changeKind(noType(), isBorn)
    setPetType(dogOption())
    setStep(NewUserFlow.SELECT_CHILD_OR_PET)
  }

  const chooseChild = async () => {
    const child = childOption()
    changeKind(child, isBorn)
    setStep(NewUserFlow.BABY_NAME)
    const info = isBorn ? 'born' : 'expecting'
    WorkflowRunner.run(['analytics', 'logEvent'], {
      eventName: AnalyticsName.FTUE,
      params: { step: 'natal_choice', info },
    })
    // Uses the local option, since type still holds the previous choice in this call. The step has
    // changed before this, so the screen doesn't wait for the recording.
    await record(ftueSteps.STEP_1, NewUserFlow.BABY_NAME, { type: child, isBorn })
  }

  const choosePet = async () => {
    const pet = petOption()
    changeKind(pet, isBorn)
    setStep(NewUserFlow.PET)
    await record(ftueSteps.STEP_1, NewUserFlow.PET, { type: pet })
  }

  const backToChild = async () => {
    startOver()
    // Must come after startOver, which sets isBorn to its old value; the last call wins.
    setIsBorn(true)
    await record(ftueSteps.STEP_START, NewUserFlow.SELECT_CHILD_OR_PET, { type: childOption() })
  }

  const leavePetType = async () => {
    setError('')
    setStep(NewUserFlow.BABY_NAME)
    await record(ftueSteps.STEP_3, NewUserFlow.BABY_NAME, { type, petType })
  }

  // Runs through the form's handleSubmit. The date is not a field of that form, so it is checked
  // here.
  const leaveName = async () => {
    if (!date) return setError(t('AddBabyPetError3'))
    setError('')
    if (!isFirstRun) return setStep(NewUserFlow.BABY_PHOTO)
    await run(async () => {
      // Recorded before the timeline is created, so that date and type are already passed on if
      // creating fails.
      await record(ftueSteps.STEP_3, NewUserFlow.BABY_NAME, { type, petType, isBorn, data: day })
      WorkflowRunner.run(['analytics', 'logEvent'], {
        eventName: AnalyticsName.FTUE,
        params: { step: 'nickname', nickname: name },
      })
      await create()
    })
  }

  const create = async () => {
    setError('')
    const isPet = type.type === 'pet'
    // A first run creates from the name step and so sends no picture. On the picture step a
    // picture with a defaultImageId goes by that id, with content left undefined; one without goes
    // as content.
    const isOnPhotoStep = step === NewUserFlow.BABY_PHOTO
    const result = await WorkflowRunner.run(['media', 'createTimeline'], {
      name: name.trim(),
      birthday: date ?? presentDate(),
      type: isPet ? 'pet' : 'child',
      petType: isPet ? petType.type : null,
      content: isOnPhotoStep && !defaultImageId ? image : undefined,
      mediaUid: isOnPhotoStep ? defaultImageId : null,
      draftId,
      isOpen: navigation.isFocused,
    })
    // True leads on and a falsy result shows an error. Any other result leaves the form as it is,
    // without a message.
    if (result === true) await open(isPet ? petType.type : 'child')
    else if (!result) setError(unlessOffline(t('AddBabyPetError4')))
  }

  /** From here on nothing asks for the same child again, whatever else fails. */
  const open = async (created: keyof typeof firstOfItsKind) => {
    // Waits for all of them and doesn't reject when one fails. With Promise.all a single rejection
    // would skip the steps below and leave the form open although the timeline exists.
    await Promise.allSettled([
      WorkflowRunner.run(['permissions', 'getPermissionsForUser']),
      WorkflowRunner.run(['subjects', 'getSubjectsPaginated']),
      record(ftueSteps.STEP_4, NewUserFlow.BABY_NAME, { type, petType, isBorn, babyName: name.trim(), data: day }),
    ])
    if (isFirstRun) logAppsflyerEvent(firstOfItsKind[created])
    StateHelper.setIn(['authorized'], true)
    const root = { shouldFetchData: true }
    // Asked only now, after the waiting, because another screen may have come to the front
    // meanwhile.
    if (navigation.isFocused()) return rootReset('Root', root)
    // A notification has opened something above the form. Only the form goes.
    if (navigation.getState()?.routes.some(({ name }) => name === 'Root')) navigation.goBack()
    else navigation.dispatch(StackActions.replace('Root', root))
  }

  // The order of the checks matters. Somebody with a timeline leaves the form from the name step,
  // for a pet as well; only without one, or with no screen to go back to, does a pet return to its
  // kind. A child goes back to the first question.
  const back = () => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.AddBabyPetBack })
    setError('')
    if (step === NewUserFlow.BABY_PHOTO) setStep(NewUserFlow.BABY_NAME)
    else if (step === NewUserFlow.BABY_NAME && hasTimeline && navigation.canGoBack()) navigation.goBack()
    else if (step === NewUserFlow.BABY_NAME && kind === 'pet') setStep(NewUserFlow.PET)
    else startOver()
  }

  // The phone's back button leads through the steps as the arrow does. During a first run it does nothing at all.
  useScreenBack(() => !loading && back(), !isFirstRun && !isAtStart)

  return {
    isFirstRun,
    step,
    kind,
    petType,
    isBorn,
    date,
    image,
    defaultImageId,
    name,
    form,
    error,
    loading,
    isBackHidden: loading || !!(params?.step && params.disableBack),
    // Keeps the type and changes only isBorn; going through changeKind makes sure the date is
    // judged again.
    chooseBorn: () => changeKind(type, true),
    chooseExpecting: () => changeKind(type, false),
    chooseChild,
    choosePet,
    backToChild,
    setPetType,
    leavePetType,
    leaveName: form.handleSubmit(leaveName),
    // Wrapped in run here so that loading covers it. leaveName does this itself, and only where it
    // creates something.
    leavePhoto: () => run(create),
    back,
    setImage,
    setDefaultImageId,
    // The inner setDate is the state setter, not this method. Clearing the error takes away the
    // complaint about a missing date as soon as there is one.
    setDate(picked: Date) {
      setDate(picked)
      setError('')
    },
  }
}

/** What was entered for a first child who is not there yet: somebody has accepted an invitation to another one meanwhile. */
function pausedDraft() {
  // Read once and without subscribing, as it only serves the first state of the form.
  const state = store.getState()
  return isInFirstRun(state) && !isAmidFirstRun(state) ? state.ftueStatus?.payload : undefined
}

/** Keeps on this device what a new user has entered but not sent, so that it is still there after a restart. */
function useDraft({ isKept, name, date }: { isKept: boolean; name: string; date?: Date }) {
  useEffect(() => {
    if (!isKept) return
    // Without a date, data is undefined and replaces a day kept earlier, so a dropped date doesn't
    // come back.
    const draft = { babyName: name, data: date && calendarDay(date) }
    StateHelper.updateIn(['ftueStatus'], (status) => {
      // Only adds to a payload that is already there; without one the status stays as it is, and a
      // missing status becomes null.
      if (!status?.payload) return status ?? null
      return { ...status, payload: { ...status.payload, params: { ...status.payload.params, ...draft } } }
    })
  }, [isKept, name, date])
}

/**
 * Derived from the hook, so the screens' type follows whatever it returns.
 */
export type Flow = ReturnType<typeof useNewUserFlow>
