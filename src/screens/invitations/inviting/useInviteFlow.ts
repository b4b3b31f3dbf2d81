/*
 * Drives an invitation through its form, a submit stage and a posted stage. goOn walks through the
 * form pages that pagesFor yields for this person, then send creates the invitation, passes its
 * token on to be shared and moves to the posted stage. The role and access that are sent come from
 * both the choices made and the rights in the store. Slow presses run through one busy state,
 * which close and cancel respect. A token that was created but not yet shared outlives the press
 * in a ref, so the next send can use it.
 */
import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { useForm } from 'react-hook-form'
import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import { AnalyticsButtons, AnalyticsName, Screens } from '@/analytics/names'
import { rememberScreen } from '@/bridge/navigation'
import { requestFailedPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { useRightToStay } from '@/components/navigation/useRightToStay'
import { useScreenView } from '@/components/navigation/useScreenView'
import type { PermissionSheetRef } from '@/components/popUps/PermissionBottomSheet'
import { DOUBLE_TAP } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useShare } from '@/components/useShare'
import { hideKeyboard } from '@/platform/input/keyboard'
import { sleep } from '@/platform/sleep'
import { may, ownsTimeline, store, subjectOn, useCustomSelector, WorkflowRunner } from '@/store'
import { leaveInvitationStep } from '@/workflows/account/firstRun'
import {
  type AccessToAdding,
  type AccessToContent,
  accessToAdding,
  accessToContent,
  type FormState,
  formState,
  pagesFor,
  type ShareScreen,
  shareScreen,
} from './choices'

interface InviteForm {
  /** Of the one who is invited. */
  nickname: string
  /** Of the one who invites. */
  yourName: string
}

const empty: InviteForm = { nickname: '', yourName: '' }

/** The "Send invite" button rests for a moment after what it did. */
const rest = 1000

/** How long the form fades out before its screen goes. */
export const formFadeTime = 300

/** An invitation to a Timeline, from the first letter of a name to its link in somebody's hands. */
export function useInviteFlow() {
  const { from, timelineId } = useRoute<RouteProp<RootParams, 'TimelineShare'>>().params
  const navigation = useNavigation()
  const { handleInviteShare } = useShare()
  const form = useForm({ defaultValues: empty })
  const [stage, setStage] = useState<ShareScreen>(shareScreen.FORM)
  const [page, setPage] = useState<FormState>(formState.NAME)
  const [isBusy, run] = useBusy()
  const [isFading, setIsFading] = useState(false)
  // Presented when sharing gave an answer without success; confirmSent then moves on to the posted
  // stage.
  const wasSentSheet = useRef<PermissionSheetRef>(null)
  /** An invitation that was made while somebody looked at something else: nobody has seen its link yet. */
  const unshared = useRef('')

  const isOwner = useCustomSelector(ownsTimeline(timelineId))
  const mayInvite = useCustomSelector(may('create_invitee', timelineId))
  const mayUpdateAlbums = useCustomSelector(may('update_album', timelineId))
  const createdInviteesCounter = useCustomSelector((state) => state.createdInviteesCounter)
  const hasDefaultName = useCustomSelector((state) => !!state.nicknameData?.isDefaultNickname)
  const mayOpenAlbums = isOwner || (mayInvite && mayUpdateAlbums)

  const [chosenRole, setRole] = useState<AccessToAdding>(accessToAdding.CONTRIBUTOR)
  const [chosenAccess, setViewAccess] = useState<AccessToContent>(accessToContent.TIMELINE_AND_MOMENTS)
  // Choices count only for those entitled to make them. Somebody who is not the owner sends VIEWER
  // even though chosenRole starts as CONTRIBUTOR, and without mayOpenAlbums the access stays
  // TIMELINE. Use these derived values, not the raw state, for whatever is sent or logged.
  const role = isOwner ? chosenRole : accessToAdding.VIEWER
  const viewAccess = mayOpenAlbums ? chosenAccess : accessToContent.TIMELINE

  useRightToStay('create_invitee', timelineId)
  useScreenView(Screens.Invite)
  // The void matters: a focus effect may return only a cleanup function or nothing, not a promise.
  // useCallback keeps the effect from running again on every render while the screen has focus.
  useFocusEffect(useCallback(() => void learnWhoIsThere(timelineId), [timelineId]))

  const pages = pagesFor({ isOwner, mayOpenAlbums, createdInviteesCounter, hasDefaultName })
  const logInvite = (params: Record<string, unknown>) =>
    WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.Invite, params: { ...params, from } })

  // handleSubmit calls this only when the form passes validation, so an invalid name leaves the
  // page as it is.
  const goOn = form.handleSubmit(async ({ nickname, yourName }) => {
    // Written back into the form because send and the log below read the name with getValues; the
    // nickname variable here stays untrimmed.
    form.setValue('nickname', nickname.trim()) // keyboards add a blank
    logInvite({ step: 0 })
    if (page === formState.AUTHOR_NAME) {
      hideKeyboard() // what is typed while the name is on its way would be lost
      const isChanged = await WorkflowRunner.run(['account', 'changeNickname'], {
        newNickname: yourName.trim(),
      })
      // Stage and page are untouched on failure, so the same page stays open for another try.
      if (!isChanged) return requestFailedPopUp()
      setStage(shareScreen.SUBMIT)
      return void logInvite({ step: 4 })
    }
    if (page === formState.NAME) logInvite({ step: 1, invitee_name: form.getValues('nickname') })

    // Takes the first page greater than the current one, which needs pages in ascending order.
    // With pages 0, 2 and 3, going on from 0 leads to 2, and from 3 to undefined, which ends the
    // form.
    const next = pages.find((each) => each > page)
    if (next !== formState.ACCEESS_TO_CONTENT && page !== formState.ACCEESS_TO_ADDING_CONTENT) logInvite({ step: 2 })
    if (next === undefined) setStage(shareScreen.SUBMIT)
    else setPage(next)
    // The choices are complete here, whether the form ends or only the author's own name is left
    // to ask. That last page returns early above, so it logs step 4 and does not repeat step 3.
    if (next === undefined || next === formState.AUTHOR_NAME) {
      logInvite({ step: 3, role, view_access: viewAccess, comments_access: true })
    }
  })

  const send = async () => {
    // Taken before the first await, so that it belongs to the screen on which the button was
    // pressed.
    const isWanted = rememberScreen()
    const subject = subjectOn(timelineId)(store.getState())
    // A token left over from an earlier press is shared again instead of creating a second
    // invitation for the same person.
    const token =
      unshared.current ||
      (await WorkflowRunner.run(['media', 'createInvite'], {
        timelineId,
        inviteeName: form.getValues('nickname'),
        permissionType: role === accessToAdding.CONTRIBUTOR ? 'contributor' : 'viewer',
        isOnlyTimeline: Number(viewAccess === accessToContent.TIMELINE),
      }))
    if (!token) {
      await WorkflowRunner.run(['permissions', 'refreshAccess'])
      // Read from the store directly, because mayInvite still holds the value from the render in
      // which the button was pressed, before the refresh.
      const isAllowed = may('create_invitee', timelineId)(store.getState()) // else the screen closes, and says why
      return isAllowed ? requestFailedPopUp() : undefined
    }
    const answer = await handleInviteShare(token, subject?.name ?? '', isWanted)
    // Without an answer the token is kept for the next press. Any answer clears it, even one
    // without success, since the sheet takes over from there.
    unshared.current = answer ? '' : token
    if (answer) {
      logAppsflyerEvent(AppsflyerEvent.inviteReady)
      logInvite({ step: 5, action: 'share', subject_id: subject?.uid, is_contributor: !isOwner })
      if (answer.success) setStage(shareScreen.POSTED)
      else wasSentSheet.current?.present()
    }
    // Runs whether or not the link was shared, as the invitation exists from the moment it has a
    // token.
    await learnInvitees(timelineId)
  }

  // Also handed out as putOff, which therefore neither waits for the busy state nor logs a button.
  const leave = () => {
    navigation.goBack()
    leaveInvitationStep('close_invite')
  }
  const leaveWith = (button: 'CloseInvite' | 'CancelInvite') => {
    leave()
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons[button] })
  }
  const close = () => !isBusy && leaveWith('CloseInvite')
  const fadeAndClose = () =>
    run(async () => {
      // The screen must stay mounted while it fades, so leaving waits for formFadeTime, 300 ms.
      setIsFading(true)
      await sleep(formFadeTime)
      leaveWith('CloseInvite')
    })

  // Mirror of the search in goOn: with pages 0, 2 and 3, going back from 3 leads to 2, and from 0
  // to undefined, which closes the screen.
  const before = pages.findLast((each) => each < page)
  const back = () => {
    if (before === undefined) fadeAndClose()
    else if (!isBusy) setPage(before)
  }
  useScreenBack(back, stage === shareScreen.FORM && before !== undefined)

  return {
    timelineId,
    stage,
    page,
    form,
    role,
    setRole,
    viewAccess,
    setViewAccess,
    isBusy,
    isFading,
    wasSentSheet,
    back,
    // Each press leads to other buttons in the same place. The second half of a double tap is not meant for them.
    goOn: () => run(() => goOn().then(() => sleep(DOUBLE_TAP))),
    // The pause is part of the busy work, so the button stays busy for another 1000 ms after send
    // has finished, failed attempts that end in a pop-up included.
    send: () => run(() => send().then(() => sleep(rest))),
    confirmSent: () => setStage(shareScreen.POSTED),
    close,
    cancel: () => !isBusy && leaveWith('CancelInvite'),
    putOff: leave,
    // Names, choices, page and stage go back to their starting values together; leaving one out
    // would carry it over to the next person.
    inviteAnother() {
      form.reset(empty)
      setRole(accessToAdding.CONTRIBUTOR)
      setViewAccess(accessToContent.TIMELINE_AND_MOMENTS)
      setPage(formState.NAME)
      setStage(shareScreen.FORM)
    },
  }
}

export type InviteFlow = ReturnType<typeof useInviteFlow>

const learnInvitees = (timelineId: string) => WorkflowRunner.run(['media', 'getAllInvitees'], { timelineId })

/** Also how many were invited so far, maybe on another phone: whoever invites more is asked what they would see. */
async function learnWhoIsThere(timelineId: string) {
  // Not awaited, so the two requests for invitees do not wait for it. Those two run one after the
  // other.
  WorkflowRunner.run(['iap', 'updateMe'])
  await WorkflowRunner.run(['media', 'getInviteesData'], { localUsage: false })
  await learnInvitees(timelineId)
}
