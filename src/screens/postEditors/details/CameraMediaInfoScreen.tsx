/*
 * Edits the caption, date, place, tags and picture of a draft that belongs to a card. The changes
 * are gathered in an entry, and submitting writes them to the draft in one step. After that a tick
 * shows for a second, during which the form takes no touches, and then the screen goes back. While
 * one text field has the focus, the other parts are dimmed.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { checkToken } from '@/api/session/checkToken'
import { errorModalKeywordLimitPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { DateRow } from '@/components/details/DateRow'
import { PlaceRow } from '@/components/details/PlaceRow'
import { Tags } from '@/components/details/Tags'
import { endTag } from '@/components/details/tagState'
import { useEntry } from '@/components/forms/useEntry'
import { Header } from '@/components/headers/Header'
import { HeaderSaveButton } from '@/components/headers/HeaderSaveButton'
import { LeaveModal } from '@/components/modals/LeaveModal'
import { Text } from '@/components/Text'
import { TextInput } from '@/components/TextInput'
import { txtQuiet } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { convertDateToStringForSending } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { changeCardDraft } from '@/workflows/albums/cardCorrections'
import { openImglyEditor } from '@/workflows/mediaEditor/openImglyEditor'
import { MAX_TAGS } from '@/workflows/posts/tags'
import { EditorScreen } from '../form/EditorScreen'
import { detailsOf, latestDetails, sentDetailsOf } from '../form/entryDetails'
import { MediaThumbnail, thumbnailSize } from './MediaThumbnail'

interface CameraMediaInfoScreenProps {
  /**
   * May be missing; without a link a preloader stands in for the form.
   */
  route: { params?: RootParams['CameraMediaInfo'] }
}

/**
 * Used both as the input's maximum and for the countdown: a caption of 200 characters shows 55.
 */
const captionLimit = 255
/** So long the tick is seen. */
const successTime = 1000
/**
 * Declared outside the component because useFocusEffect runs again whenever it gets a new
 * function. It returns nothing, since a returned value would be taken for a cleanup and a promise
 * is not one.
 */
const renewToken = () => void checkToken()

/** The details of a photo or video that waits for its card. They go to the server when that is saved. */
export const CameraMediaInfoScreen = ({ route: { params } }: CameraMediaInfoScreenProps) =>
  params?.link ? <Details {...params} /> : <Preloader showPreloader isConfined />

/**
 * Kept apart from the check for a link, so that its hooks run and the entry begins only once there
 * are params to fill it from.
 */
function Details({ draftId, link, mediaType, ...given }: RootParams['CameraMediaInfo']) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Tags arrive as one string: "sea sand" becomes two tags. The empty case is handled separately,
  // because splitting an empty string gives a list with one empty tag.
  const begin = () =>
    detailsOf({
      ...given,
      date: convertDateToStringForSending(given.contentDate),
      postTags: given.tags ? given.tags.split(' ') : [],
    })
  const [focused, setFocused] = useState<'caption' | 'place'>()
  // Set by the media editor through `switchPreloader`. It marks the screen as busy and tells the
  // entry that work is going on.
  const [isEditorOpen, setIsEditorOpen] = useState(false)
  const latest = () => latestDetails(draftId)
  const entry = useEntry('details', draftId, begin, { latest, isAtWork: isEditorOpen })
  const [isSaved, setIsSaved] = useState(false)
  const { hasChanges, question, change } = entry
  const { caption, date, location, tags, file } = entry.fields
  useFocusEffect(renewToken)

  // Called without a field, for parts that never hold this focus, it dims them as soon as anything
  // is focused. With a field it spares that one: `dimmed('place')` is false while the place is
  // being typed. React Native ignores a false style.
  const dimmed = (field?: typeof focused) => !!focused && focused !== field && styles.dimmed
  const isPhoto = mediaType === 'photo' || mediaType === 'brisvale:photo'

  // Starts from the picture edited last, if there is one, so a second round builds on the first
  // and not on the draft's own file.
  const edit = () =>
    openImglyEditor({
      localResult: file?.link ?? link,
      mediaType,
      switchPreloader: setIsEditorOpen,
      // The new file goes into the entry only; the draft keeps its old one until the form is
      // submitted.
      replaceNewMedia: (link, fileSize) => change({ file: { link, fileSize } }),
    })

  const submit = () => {
    // A tag still being typed is ended first. If it does not fit within the limit, its text stays
    // in `tag` and nothing is saved.
    const whole = endTag(tags, MAX_TAGS)
    change({ tags: whole })
    if (whole.tag) return errorModalKeywordLimitPopUp()
    entry.save(async () => {
      // `whole` replaces the tags of this render, which do not show the change made above. The
      // date is renamed to the key that drafts use.
      const { date: contentDate, ...written } = sentDetailsOf({ ...entry.fields, tags: whole })
      // Without an edited file this is undefined, and spreading it below adds no keys. With one,
      // the new address serves as both link and localPath, and localUri is passed explicitly as
      // undefined.
      const newFile = file && { ...file, localPath: file.link, localUri: undefined }
      changeCardDraft(draftId, { ...written, contentDate, ...newFile })
      hideKeyboard() // what is typed while the tick is seen would go with the screen
      return { result: 'saved', leave: () => setIsSaved(true) }
    })
  }

  // Leaves once the tick has been seen. If the person goes back sooner, the cleanup stops the
  // timer, which would otherwise go back a second time from whatever screen is then in view.
  useEffect(() => {
    if (!isSaved) return
    const timer = setTimeout(navigation.goBack, successTime)
    return () => clearTimeout(timer)
  }, [isSaved, navigation])

  return (
    <EditorScreen
      isBusy={isEditorOpen}
      header={
        <Header
          onPress={navigation.goBack}
          rightItem={
            <HeaderSaveButton title={t('Save')} disabled={!hasChanges || isSaved} success={isSaved} func={submit} />
          }
        />
      }
    >
      <View pointerEvents={isSaved ? 'none' : 'auto'}>
        <View style={styles.top}>
          <View style={dimmed()}>
            <MediaThumbnail link={file?.link ?? link} isPhoto={isPhoto} onPress={edit} />
          </View>
          <View style={[styles.captionBox, dimmed('caption')]}>
            {focused === 'caption' && !!caption && (
              <Text variant="medium12" style={styles.counter}>
                {captionLimit - caption.length}
              </Text>
            )}
            <TextInput
              multiline
              value={caption}
              maxLength={captionLimit}
              placeholder={t('addCaption')}
              aria-label={t('addCaption')}
              style={styles.caption}
              onChangeText={(caption) => change({ caption })}
              onFocus={() => setFocused('caption')}
              onBlur={() => setFocused(undefined)}
            />
          </View>
        </View>
        <View style={styles.form}>
          <View style={dimmed()}>
            <DateRow keepsTime date={new Date(date)} onChange={(date) => change({ date: date.toISOString() })} />
          </View>
          <View style={dimmed('place')}>
            <PlaceRow
              place={location}
              onChange={(location) => change({ location })}
              onFocus={() => setFocused('place')}
              onBlur={() => setFocused(undefined)}
            />
          </View>
          <Tags label tags={tags} updateTagState={(tags) => change({ tags })} limitation={MAX_TAGS} />
        </View>
      </View>
      <LeaveModal leavesFirst {...question} />
    </EditorScreen>
  )
}

/**
 * The top row is as high as the thumbnail, and the caption fills the rest of its width. The
 * counter floats above the text box, so the text does not shift when it appears.
 */
const styles = StyleSheet.create({
  dimmed: { opacity: 0.2 },
  top: { flexDirection: 'row', height: thumbnailSize },
  captionBox: { flex: 1 },
  counter: { position: 'absolute', top: 4, end: 12, zIndex: 1, color: txtQuiet },
  caption: { flex: 1, paddingTop: 20, paddingHorizontal: 14, fontSize: 14, lineHeight: 20, textAlignVertical: 'top' },
  form: { paddingHorizontal: 20 },
})
