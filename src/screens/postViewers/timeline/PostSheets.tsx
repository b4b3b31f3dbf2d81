/*
 * Renders the sheets and dialogs through which a post or album item is changed, and covers the
 * screen while an action is busy. What is open is decided by the state and refs in `actions`, not
 * here. The caption and location sheets submit straight to handleSubmitNewMetadata; a picked day
 * first goes through `changeDay`, which builds the same kind of change.
 */
import { DatePickerModal } from '@/components/dates/DatePickerModal'
import { captionRules } from '@/components/forms/rules'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { Overlay } from '@/components/modals/Overlay'
import { QuietButton } from '@/components/modals/QuietButton'
import { CaptionInputSheet } from '@/components/postSheets/CaptionInputSheet'
import { LocationInputSheet } from '@/components/postSheets/LocationInputSheet'
import { useKeptField } from '@/components/postSheets/useKeptField'
import { Preloader } from '@/components/widgets/Preloader'
import { convertDateToStringForSending, entryOnDay, timeOnDay } from '@/formats/dates'
import { presentDate } from '@/formats/serverClock'
import { useTranslation } from '@/localization/translate'
import { kindOf, type TimelinePost } from '@/store'
import type { PostActions } from './usePostActions'

interface PostSheetsProps {
  /** A post, or an item of an album. */
  post: Pick<TimelinePost, 'id' | 'type' | 'caption' | 'location' | 'date'>
  /**
   * Only the part of the actions used here, so that a viewer of album items need not supply the
   * rest.
   */
  actions: Pick<
    PostActions,
    | 'refBottomSheetInput'
    | 'refBottomSheetInputLocation'
    | 'handleSubmitNewMetadata'
    | 'isShowDateRange'
    | 'setIsShowDateRange'
    | 'unsent'
    | 'isBusy'
  >
}

/** What the actions on a post ask with, and the sign that one of them is at work. */
export function PostSheets({ post, actions }: PostSheetsProps) {
  const { t } = useTranslation()
  // Brought into the form used for sending, so that the old day and the picked one can be compared
  // in `replaces`.
  const stored = convertDateToStringForSending(post.date)
  const day = useKeptField('date', post.id, stored)

  // Closes the picker first, whether or not a day was picked; without one nothing is sent. Photos
  // and videos get their time from timeOnDay, other kinds from entryOnDay. If 9 May is stored and
  // 12 May is picked, the change carries 12 May and its `replaces` begins with 9 May. `...sent`
  // has to come before `replaces`, or it would overwrite the longer list.
  const changeDay = (_: unknown, picked?: Date) => {
    actions.setIsShowDateRange(false)
    if (!picked) return
    const isTaken = ['photo', 'video'].includes(kindOf(post.type) ?? '')
    const date = convertDateToStringForSending((isTaken ? timeOnDay : entryOnDay)(post.date, picked))
    const sent = day.beginSending(date)
    // Whoever picks a day has seen the stored one, whatever they had picked before.
    actions.handleSubmitNewMetadata({
      ...sent,
      dateValue: date,
      replaces: [{ date: stored }, ...sent.replaces],
      showTapableToaster: true,
    })
  }

  // The keys hold the post's id, so turning to another post mounts fresh text sheets instead of
  // keeping what was typed for the last one. The caption's limit grows to the length already
  // stored: with a limit of 500, a caption of 600 characters may still have 600.
  return (
    <>
      <CaptionInputSheet
        key={`caption ${post.id}`}
        id={post.id}
        ref={actions.refBottomSheetInput}
        defaultValue={post.caption ?? ''}
        placeholder={t('viewModeMenuAddCaption')}
        maxLength={Math.max(captionRules.maxLength, post.caption?.length ?? 0)}
        multiline
        onSubmitEditing={actions.handleSubmitNewMetadata}
      />
      <LocationInputSheet
        key={`place ${post.id}`}
        id={post.id}
        ref={actions.refBottomSheetInputLocation}
        defaultValue={post.location ?? ''}
        placeholder={t('addPlace')}
        onSubmitEditing={actions.handleSubmitNewMetadata}
      />
      <DatePickerModal
        showDatePicker={actions.isShowDateRange}
        setShowDatePicker={actions.setIsShowDateRange}
        date={new Date(post.date)}
        maxDate={presentDate()}
        title={t('SelectDate')}
        onChangeDate={changeDay}
      />
      <ConfirmModal
        stateModal={!!actions.unsent}
        closeModal={() => actions.unsent?.putOff()}
        title={t('UploadFailed')}
        buttonTitle={t('Retry')}
        onConfirmPress={actions.unsent?.retry}
        extraButton={<QuietButton title={t('discardButtonText')} onPress={actions.unsent?.discard} />}
      />
      {actions.isBusy && (
        <Overlay>
          <Preloader showPreloader />
        </Overlay>
      )}
    </>
  )
}
