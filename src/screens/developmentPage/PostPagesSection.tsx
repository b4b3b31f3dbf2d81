/*
 * Opens the post editors with sample parameters and shows the record button, the audio player and
 * the measurement page in place. The editors are reached by navigation and take the current
 * Timeline from the store, or a sample card instead. Keywords and the photo page need a real
 * photo, so they look for one in the store first. The measurement page can also be asked for a
 * picture of itself, which then appears below it.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { AudioWavePlayer } from '@/components/audio/AudioWavePlayer'
import { RecordButton } from '@/components/audio/RecordButton'
import { RecordingStatuses } from '@/components/audio/recordingStatuses'
import { audioTileBg, DeviceMetrics } from '@/components/tokens'
import { StateHelper, store } from '@/store'
import { MeasurementView } from '../postEditors'
import { Example } from './Example'
import { Opener } from './Opener'

const nothing = () => {}
const albumData = { id: 'card', albumId: 'album', title: 'First times' }

/**
 * Reads the store at the moment of the press without subscribing, so a later change of Timeline is
 * respected and causes no render here.
 */
const currentTimeline = () => store.getState().timelineId ?? ''

function openKeywords() {
  // Takes the first photo of the current Timeline. Missing media, or media without a photo, gives
  // undefined, and the press then does nothing.
  const post = store.getState().media?.[currentTimeline()]?.find(({ type }) => type === 'photo')
  if (!post) return
  const { id: uid, date, type } = post
  rootNavigate('KeywordsScreen', { tags: [], timelinePostData: { uid, date, type } })
}

/** Of a photo that the Timeline has already. */
function openDetails() {
  const post = store.getState().media?.[currentTimeline()]?.find(({ type }) => type === 'photo')
  // The optional steps cover a missing post as well as a post whose media list is empty; both end
  // at the return below.
  const link = post?.media[0]?.file_path
  if (!link) return
  const draft = { link, contentDate: post.date, caption: post.caption ?? '' }
  // The draft is in the store before the page opens. Both places use the draftId 'sample', so the
  // two must be changed together.
  StateHelper.setIn(['contentForAdding'], [{ ...draft, picker: 'card', draftId: 'sample', postType: 'brisvale:photo' }])
  rootNavigate('CameraMediaInfo', {
    ...draft,
    draftId: 'sample',
    mediaType: 'brisvale:photo',
    point: 'album_photo',
    editMode: false,
  })
}

export function PostPagesSection() {
  const [shared, setShared] = useState<string>()
  // Index of the measurement asked to share itself; -1 asks none. The page below has index 0,
  // which is what the Share button sets.
  const [asked, setAsked] = useState(-1)
  // Handlers that do nothing keep both players still. The second is drawn at 3000 of 8000, three
  // eighths of the way.
  const common = { isPlaying: false, onPress: nothing, onSeekSliderValueChange: nothing }

  return (
    <>
      <Example name="Editors, once somebody is signed in">
        <Opener title="Journal entry" onPress={() => rootNavigate('JournalInfo', { timelineId: currentTimeline() })} />
        <Opener title="Audio note" onPress={() => rootNavigate('AudioRecordInfo', { timelineId: currentTimeline() })} />
        <Opener
          title="Measurement"
          onPress={() => rootNavigate('MeasurementInfo', { timelineId: currentTimeline(), kg: 3.6, cm: 50 })}
        />
        <Opener title="Keywords" onPress={openKeywords} />
        <Opener title="Photo of a card" onPress={openDetails} />
        <Opener title="Journal entry of a card" onPress={() => rootNavigate('JournalInfo', { albumData })} />
        <Opener title="Audio note of a card" onPress={() => rootNavigate('AudioRecordInfo', { albumData })} />
      </Example>
      <Example name="RecordButton" row>
        {Object.values(RecordingStatuses).map((status) => (
          <View key={status} style={styles.button}>
            <RecordButton recordingStatus={status} startRecording={nothing} stopRecording={nothing} />
          </View>
        ))}
      </Example>
      <Example name="AudioWavePlayer">
        <View style={styles.player}>
          <AudioWavePlayer {...common} uri="x" soundDuration={8000} onSeekSliderSlidingComplete={nothing} />
          <AudioWavePlayer
            {...common}
            isViewMode
            isFocused
            uri="x"
            soundPosition={3000}
            soundDuration={8000}
            onSeekSliderSlidingComplete={nothing}
          />
        </View>
      </Example>
      <Example name="MeasurementView">
        <View style={styles.page}>
          <MeasurementView
            route={{ params: { weight: 3.6, height: 50, date: '2026-05-08T10:00:00Z', index: 0 } }}
            isFocused
            indexOfCustomShare={asked}
            onCustomShare={(picture) => {
              setShared(picture)
              // Without this reset the value would stay 0, and pressing Share again would set the
              // same state and trigger nothing.
              setAsked(-1)
            }}
            subjectData={{ name: 'Nora', birthday: '2026-03-05T00:00:00Z' }}
            tap={nothing}
          />
        </View>
        <Opener title="Metric" onPress={() => StateHelper.setIn(['unitSystem'], 'metric')} />
        <Opener title="Imperial" onPress={() => StateHelper.setIn(['unitSystem'], 'imperial')} />
        <Opener title="Share" onPress={() => setAsked(0)} />
        {shared && <Image source={{ uri: shared }} style={styles.picture} />}
      </Example>
    </>
  )
}

/**
 * The margins of -15 cancel the padding of Example, so the players and the page reach its full
 * width.
 */
const styles = StyleSheet.create({
  button: { width: 100 },
  player: { marginHorizontal: -15, backgroundColor: audioTileBg },
  page: { height: DeviceMetrics.window.height, marginHorizontal: -15 },
  picture: { width: 300, height: 450 },
})
