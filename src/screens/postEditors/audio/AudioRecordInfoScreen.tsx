/*
 * Holds the form for an audio note: sound on top, details below, and the questions asked before
 * something is lost. useRecorder hands over a file and its length, useEntry keeps them with the
 * caption, date, place and tags, and useNotePlayer plays whatever the entry holds. Saving takes
 * one of three ways: it changes the draft of a card, adds a new note to a card, or creates a post
 * on the timeline. Each way gives back a result, and a successful one also says where to go next.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Screens } from '@/analytics/names'
import { hasFailed, saveResultOf } from '@/api/failures'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { errorModalKeywordLimitPopUp } from '@/bridge/popUps'
import { type RootParams, routeIds } from '@/bridge/routes'
import { AudioWavePlayer } from '@/components/audio/AudioWavePlayer'
import { RecordButton } from '@/components/audio/RecordButton'
import { RecordingStatuses } from '@/components/audio/recordingStatuses'
import { useNotePlayer } from '@/components/audio/useNotePlayer'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { DateRow } from '@/components/details/DateRow'
import { PlaceRow } from '@/components/details/PlaceRow'
import { Tags } from '@/components/details/Tags'
import { endTag } from '@/components/details/tagState'
import { type SavedEntry, useEntry } from '@/components/forms/useEntry'
import { Header } from '@/components/headers/Header'
import { HeaderSaveButton } from '@/components/headers/HeaderSaveButton'
import { Warning } from '@/components/icons/Warning'
import { LeaveModal } from '@/components/modals/LeaveModal'
import { TwoButtonConfirmModal } from '@/components/modals/TwoButtonConfirmModal'
import { TextInput } from '@/components/TextInput'
import { audioTileBg, black10 } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { useTranslation } from '@/localization/translate'
import { files } from '@/platform/files'
import { useCustomSelector } from '@/store'
import { learnLimits } from '@/workflows/account/limits'
import { timelineToFill } from '@/workflows/albums/cardItems'
import { MAX_TAGS } from '@/workflows/posts/tags'
import { bringSavedPosts } from '@/workflows/updates'
import { EditorScreen } from '../form/EditorScreen'
import { detailsOf, latestDetails } from '../form/entryDetails'
import { useNewEntryView } from '../form/useNewEntryView'
import { useOpenCardContent } from '../form/useOpenCardContent'
import { addNoteToCard, createNote, isOnTimeline, updateNoteDraft } from './saveNote'
import { useRecorder } from './useRecorder'

interface AudioRecordInfoScreenProps {
  route: { params: RootParams['AudioRecordInfo'] }
}

/** Records an audio note, or changes the details of one that waits for its card. */
export function AudioRecordInfoScreen({ route: { params } }: AudioRecordInfoScreenProps) {
  const { albumData, editPost = false, currentPost } = params
  const { t } = useTranslation()
  const navigation = useNavigation()
  const openCardContent = useOpenCardContent()
  // Worked out once, on the first render, and then kept, so the note does not move to another
  // timeline if the choice would later come out differently. A timeline given in the params goes
  // first.
  const [timelineId] = useState(() => params.timelineId ?? timelineToFill(albumData?.albumId))
  // The store holds seconds and the recorder wants milliseconds: without a known limit, 10 becomes
  // 10000.
  const limit = useCustomSelector((state) => state.userLimitations?.audioSec ?? 10) * 1000
  const [isAskingToRetake, setIsAskingToRetake] = useState(false)
  // Only the first media item counts; with no post or an empty list this is undefined.
  const [stored] = currentPost?.media ?? []
  // The callback uses `change`, which is declared further down. That works because it runs only
  // when a recording ends, long after this render. The order cannot be turned round, since
  // useEntry needs `recorder.isRecording`.
  const recorder = useRecorder(limit, (recording, duration) => change({ recording, duration }))
  useWhenever([recorder.isRecording], () => void learnLimits())
  const id = routeIds.AudioRecordInfo({ params })
  // The stored file is looked for with `||`, so an empty path is passed over like a missing one:
  // first file_path, then local_path, then an empty string. An empty recording stands for no note
  // yet, and Save stays disabled with it.
  const { fields, draftId, change, question, isSaving, save } = useEntry(
    'audio',
    id,
    () => ({
      ...detailsOf(currentPost),
      recording: stored?.file_path || stored?.local_path || '',
      duration: currentPost?.duration ?? 0,
    }),
    {
      latest: editPost ? () => latestDetails(id) : undefined,
      isAtWork: recorder.isRecording,
      // The posts are compared only if the entry's id is the timeline's own; for other ids the
      // answer is false straight away.
      hasArrived: (kept) => id === timelineId && isOnTimeline(timelineId, kept),
    },
  )
  const { recording, tags } = fields
  const uri = getCachedUrl(recording)
  const player = useNotePlayer(uri, fields.duration)
  useNewEntryView(Screens.AudioAdd, !editPost)
  // Runs for a new recording as well as for one the entry brought back, since both arrive through
  // the same field.
  useWhenever([recording], () => {
    forgetLost()
  })

  // The order decides. A running recording wins over everything, as the field may still be empty
  // then. Next comes having no recording, and only with one does saving make the difference
  // between ReadyToUpload and Finished.
  const recordingStatus =
    (recorder.isRecording && RecordingStatuses.Recording) ||
    (!recording && RecordingStatuses.NotRecording) ||
    (isSaving ? RecordingStatuses.ReadyToUpload : RecordingStatuses.Finished)

  /** A full browser had it only in the memory of a page that has gone. */
  const forgetLost = async () => {
    // A blob address lives no longer than the page that made it, so a restored entry may point at
    // nothing. Other addresses return before the file is looked up. Clearing the field cannot
    // loop, because an empty one does not start with `blob:`.
    if (!recording.startsWith('blob:') || (await files.info(recording))) return
    change({ recording: '', duration: 0 })
  }

  const submit = () => {
    // Ends a tag that is still being typed, so that it is saved without a further key press. If
    // text remains in `tag` afterwards, the person is told about the limit and nothing is saved.
    const whole = endTag(tags, MAX_TAGS)
    change({ tags: whole })
    if (whole.tag) return errorModalKeywordLimitPopUp()
    player.stop()
    // The tags are passed along by hand because `fields` still belongs to this render and does not
    // show the change made above.
    save(() => send({ ...fields, tags: whole }))
  }

  const send = async (note: typeof fields): Promise<SavedEntry> => {
    // An edited note is already a draft, so its details are changed in place and nothing is
    // uploaded.
    if (editPost) {
      updateNoteDraft(currentPost?.draftId ?? '', note)
      return { result: 'saved', leave: navigation.goBack }
    }
    // The draft is added only after the file's size has been read, hence the wait before the card
    // is opened.
    if (albumData) {
      await addNoteToCard(albumData, note, timelineId)
      return { result: 'saved', leave: () => openCardContent(albumData) }
    }
    const created = await createNote(note, timelineId, draftId)
    // A failure gives a result without a `leave`, so there is no way onward from here.
    if (hasFailed(created)) return { result: saveResultOf(created) }
    const showOnTimeline = async () => {
      await bringSavedPosts()
      // The answer may be one post or a list; wrapping and flattening handles both. An empty list
      // gives an undefined postId, and the timeline opens without a particular post.
      navigation.navigate('Timeline', { postId: [created].flat()[0]?.postId })
    }
    return { result: 'saved', leave: showOnTimeline }
  }

  // Only the entry forgets the recording. With the field empty the status goes back to
  // NotRecording, Save is disabled and the retake button disappears, until the recorder hands over
  // a new file.
  const retake = () => {
    setIsAskingToRetake(false)
    player.stop()
    change({ recording: '', duration: 0 }) // the file may be all that there is of a note on the Timeline
  }

  // Chooses the question asked on leaving. A recording in progress counts too, although its file
  // reaches the entry only at the end. An edited note gets the general question, since its sound
  // is not at stake.
  const hasRecording = !editPost && (!!recording || recorder.isRecording)

  return (
    <EditorScreen
      isBusy={isSaving}
      header={
        <Header
          renderCross
          titleText={t(editPost ? 'editDetails' : 'audioNote')}
          onPress={navigation.goBack}
          rightItem={<HeaderSaveButton title={t('Save')} disabled={isSaving || !recording} func={submit} />}
        />
      }
    >
      <View style={styles.sound}>
        {!editPost && (
          <RecordButton
            recordingStatus={recordingStatus}
            startRecording={recorder.start}
            stopRecording={recorder.stop}
          />
        )}
        <AudioWavePlayer
          uri={uri}
          recordingStatus={recordingStatus}
          isPlaying={player.isPlaying}
          soundPosition={player.soundPosition}
          soundDuration={recorder.isRecording ? recorder.length : player.soundDuration}
          onPress={player.isPlaying ? player.stop : player.play}
          onSeekSliderValueChange={player.seekStart}
          onSeekSliderSlidingComplete={player.seekEnd}
        />
        {!editPost && !!recording && (
          <CustomPressable
            title={t('retakeTitle')}
            buttonStyle={styles.retake}
            titleStyle={styles.retakeTitle}
            onPress={() => setIsAskingToRetake(true)}
          />
        )}
      </View>
      <View style={styles.form}>
        <TextInput
          multiline
          value={fields.caption}
          placeholder={t('addShortDescription')}
          aria-label={t('addShortDescription')}
          style={styles.caption}
          onChangeText={(caption) => change({ caption })}
        />
        <DateRow date={new Date(fields.date)} onChange={(date) => change({ date: date.toISOString() })} />
        <PlaceRow place={fields.location} onChange={(location) => change({ location })} />
        <Tags tags={tags} updateTagState={(tags) => change({ tags })} limitation={MAX_TAGS} />
      </View>
      <TwoButtonConfirmModal
        stateModal={isAskingToRetake}
        closeModal={setIsAskingToRetake}
        icon={<Warning />}
        title={t('audioRetakeTitle')}
        description={t('audioRetakeDescription')}
        rejectButtonTitle={t('Cancel')}
        onRejectPress={setIsAskingToRetake}
        acceptButtonTitle={t('audioRetakeAction')}
        onConfirmPress={retake}
      />
      {hasRecording ? (
        <TwoButtonConfirmModal
          stateModal={question.stateModal}
          closeModal={question.closeModal}
          icon={<Warning />}
          title={t('audioDiscardTitle')}
          description={t('audioDiscardDescription')}
          rejectButtonTitle={t('Cancel')}
          onRejectPress={question.closeModal}
          acceptButtonTitle={t('audioDiscardAction')}
          onConfirmPress={question.onLeave}
        />
      ) : (
        <LeaveModal {...question} />
      )}
    </EditorScreen>
  )
}

/**
 * The retake button lies over the lower corner of the sound panel, so the wave does not move when
 * it comes or goes.
 */
const styles = StyleSheet.create({
  sound: { paddingTop: 20, backgroundColor: audioTileBg },
  form: { paddingHorizontal: 20 },
  retake: { position: 'absolute', bottom: 4, end: 10, minHeight: 44, paddingHorizontal: 10 },
  retakeTitle: { fontSize: 14 },
  caption: {
    minHeight: 70,
    paddingTop: 20,
    paddingBottom: 14,
    borderBottomWidth: 1,
    borderColor: black10,
    fontSize: 16,
    lineHeight: 22,
  },
})
