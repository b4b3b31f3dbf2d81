/*
 * Holds the form in which a journal entry is written or corrected, and picks the save that fits
 * the route. The fields live in `useEntry`, and each row changes them through `change`. `submit`
 * checks the texts first and the keywords second, then gives `save` a function that calls `send`.
 * The outcome of `send` carries the result and the way out, which `leave` follows. Day, place and
 * keywords can be changed only in a new entry.
 */
import { StackActions, useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Screens } from '@/analytics/names'
import { errorModalKeywordLimitPopUp } from '@/bridge/popUps'
import { type RootParams, routeIds } from '@/bridge/routes'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { DateRow } from '@/components/details/DateRow'
import { DetailLabel } from '@/components/details/DetailLabel'
import { PlaceRow } from '@/components/details/PlaceRow'
import { Tags } from '@/components/details/Tags'
import { endTag } from '@/components/details/tagState'
import { useEntry } from '@/components/forms/useEntry'
import { Header } from '@/components/headers/Header'
import { HeaderSaveButton } from '@/components/headers/HeaderSaveButton'
import { SmallCameraIcon } from '@/components/icons/SmallCameraIcon'
import { LeaveModal } from '@/components/modals/LeaveModal'
import { txtIcnDefault } from '@/components/tokens'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { useTranslation } from '@/localization/translate'
import { SingleImagePickerModal } from '@/screens/avatars'
import { nameOn, useCustomSelector } from '@/store'
import { timelineToFill } from '@/workflows/albums/cardItems'
import { photoOf } from '@/workflows/othersChanges'
import { MAX_TAGS } from '@/workflows/posts/tags'
import { EditorScreen } from '../form/EditorScreen'
import { detailsOf, sentDetailsOf } from '../form/entryDetails'
import { useNewEntryView } from '../form/useNewEntryView'
import { useOpenCardContent } from '../form/useOpenCardContent'
import { JournalPhoto } from './JournalPhoto'
import { JournalTexts, type TextField } from './JournalTexts'
import {
  addToCard,
  createPost,
  isOnTimeline,
  type JournalEntry,
  latestEntry,
  type Outcome,
  updateDraft,
  updateItem,
  updatePost,
} from './saveJournal'

interface JournalInfoScreenProps {
  route: { params: RootParams['JournalInfo'] }
}

/** Writes a journal entry: of the Timeline, of what a card is to hold, or of a card. */
export function JournalInfoScreen({ route: { params } }: JournalInfoScreenProps) {
  const { editJournal = false, currentPost, albumData, singleEditing = false } = params
  const { t } = useTranslation()
  const navigation = useNavigation()
  const openCardContent = useOpenCardContent()
  // Settled at the first render, so an entry keeps its timeline even if another one is chosen
  // while it is being written.
  const [timelineId] = useState(() => params.timelineId ?? timelineToFill(albumData?.albumId))
  const babyName = useCustomSelector(nameOn(timelineId))
  const [isPicking, setIsPicking] = useState(false)
  // Set anew at each attempt to save, not while somebody types. It colours both placeholders, but
  // a placeholder shows only in an empty field.
  const [isMissing, setIsMissing] = useState(false)
  const title = useRef<TextField>(null)
  const story = useRef<TextField>(null)
  const id = routeIds.JournalInfo({ params })
  // An edit without a `currentPost` still gets an empty object: `send` takes undefined for a new
  // entry and would create one.
  const edited = editJournal ? (currentPost ?? {}) : undefined
  const { fields, changes, draftId, change, question, isSaving, save } = useEntry(
    'journal',
    id,
    () => ({ ...detailsOf(edited), content: edited?.content ?? '', photo: photoOf(edited?.media?.[0]) }),
    {
      latest: edited && ((known) => latestEntry(edited, known)),
      // The Timeline is searched only if the route's id is the timeline's own; for other ids the
      // answer is false at once.
      hasArrived: (kept) => id === timelineId && isOnTimeline(timelineId, kept),
    },
  )
  const { caption, content, photo, tags } = fields
  useNewEntryView(Screens.JournalAdd, !editJournal)

  // Without `edited` the whole entry is sent, to the card if there is one, else to the Timeline.
  // The three updates take `changes` instead, so that they can leave alone what was not touched
  // here.
  const send = (entry: JournalEntry) => {
    if (!edited) return albumData ? addToCard(albumData, timelineId, entry) : createPost(timelineId, entry, draftId)
    if (!albumData) return updatePost(id, fields, changes)
    return singleEditing ? updateItem(id, albumData, changes) : updateDraft(id, changes)
  }

  // No `way` means that the editor stays open. `sync` is awaited before any navigation, so the
  // next screen opens after the refresh has ended. Whatever matches none of the named ways ends on
  // the Timeline, at the post.
  const leave = async ({ way, postId, sync }: Outcome) => {
    if (!way) return
    await sync?.()
    if (way === 'back') navigation.goBack()
    else if (way === 'tabs') navigation.dispatch(StackActions.popToTop())
    else if (way === 'albums') navigation.navigate('Albums')
    else if (way === 'card' && albumData) openCardContent(albumData)
    else navigation.navigate('Timeline', { postId })
  }

  const submit = () => {
    const whole = endTag(tags, MAX_TAGS)
    change({ tags: whole })
    // This is the field to focus, not a flag. The title wins if both texts are blank; with the
    // title 'Moon' and a story of spaces it is the story.
    const missing = (!caption.trim() && title.current) || (!content.trim() && story.current)
    setIsMissing(!!missing)
    if (missing) {
      // A text of spaces becomes '', while ' Moon ' stays as it was typed.
      change({ caption: caption.trim() && caption, content: content.trim() && content }) // blanks hide what is missing
      return missing.focus()
    }
    // Text still left in `tag` after `endTag` found no room among the keywords, so nothing is sent
    // and the person is told.
    if (whole.tag) return errorModalKeywordLimitPopUp()
    save(async () => {
      // `fields` belongs to the render in which Save was pressed and lacks the keywords ended
      // above, so `whole` is put in by hand.
      const outcome = await send({ ...sentDetailsOf({ ...fields, tags: whole }), content, photo })
      return { result: outcome.result, leave: () => leave(outcome) }
    })
  }

  // Serves both the row that adds a photo and the menu that swaps it. Without access to the
  // library the picker stays shut.
  const pickPhoto = async () => {
    if (await requestMediaLibrary()) setIsPicking(true)
  }

  return (
    <EditorScreen
      isBusy={isSaving}
      header={
        <Header
          renderCross
          titleText={t('addEditJournalHeaderTitle')}
          subtitleText={albumData && `${babyName} • ${albumData.title || t('InstantUpload')}`}
          onPress={navigation.goBack}
          rightItem={<HeaderSaveButton title={t('Save')} disabled={isSaving} func={submit} />}
        />
      }
    >
      <View style={styles.form}>
        <JournalTexts {...{ title, story, caption, content, change, isMissing }} />
        {!photo && (
          <CustomPressable buttonStyle={styles.row} onPress={pickPhoto}>
            <DetailLabel>{t('addPhoto')}</DetailLabel>
            <SmallCameraIcon fill={txtIcnDefault} />
          </CustomPressable>
        )}
        {!editJournal && (
          <>
            <DateRow date={new Date(fields.date)} onChange={(date) => change({ date: date.toISOString() })} />
            <PlaceRow
              label={t('googlePlacesPlaceholder')}
              place={fields.location}
              onChange={(location) => change({ location })}
            />
            <Tags label tags={tags} updateTagState={(tags) => change({ tags })} limitation={MAX_TAGS} />
          </>
        )}
      </View>
      {!!photo && (
        <JournalPhoto
          photo={photo}
          label={caption || t('addEditJournalHeaderTitle')}
          onSwap={pickPhoto}
          onDelete={() => change({ photo: '' })}
        />
      )}
      <SingleImagePickerModal
        disableCrop
        isShow={isPicking}
        showModal={setIsPicking}
        setImage={(photo) => change({ photo })}
      />
      <LeaveModal {...question} />
    </EditorScreen>
  )
}

const styles = StyleSheet.create({
  form: { paddingHorizontal: 20, paddingBottom: 16 },
  row: { flexDirection: 'row', justifyContent: 'flex-start', minHeight: 50 },
})
