/*
 * Shows and edits the keywords of one post or album item. `KeywordsScreen` loads the stored list
 * and offers a reload if that fails; once it is there, `Keywords` takes over. The form keeps no
 * list, only the unfinished word and what was added or removed, and the list on screen is worked
 * out from these and `loaded` at each render. Saving loads the list again and applies the same
 * differences to it, so that keywords others have added meanwhile survive.
 */
import { StackActions, useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { hasFailed } from '@/api/failures'
import { cautionPopUp, errorModalKeywordLimitPopUp, requestFailedPopUp, unlessOffline } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Tags } from '@/components/details/Tags'
import { addTags, endTag, sameTags, type TagState } from '@/components/details/tagState'
import { type SavedEntry, useEntry } from '@/components/forms/useEntry'
import { Header } from '@/components/headers/Header'
import { HeaderSaveButton } from '@/components/headers/HeaderSaveButton'
import { LeaveModal } from '@/components/modals/LeaveModal'
import { white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useWhenever } from '@/components/useWhenever'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard, onKeyboardGone } from '@/platform/input/keyboard'
import { keywordChanges, MAX_TAGS, withChanges } from '@/workflows/posts/tags'
import { tellIfRefused } from '@/workflows/updates'
import { Suggestions } from './Suggestions'
import { loadKeywords, saveKeywords } from './storedKeywords'

interface KeywordsScreenProps {
  route: { params: RootParams['KeywordsScreen'] }
}

/**
 * Keeps the object answers of `loadKeywords` and drops the rest, such as an error text.
 */
type Loaded = Extract<Awaited<ReturnType<typeof loadKeywords>>, object>

/**
 * The keywords of a stored post or album item. Nothing can be changed before they are there: a save replaces all of
 * them. So it asks once more for what others have made of them since.
 */
export function KeywordsScreen({ route: { params } }: KeywordsScreenProps) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const [loaded, setLoaded] = useState<Loaded>()
  const [isLoading, run] = useBusy()

  const load = () =>
    run(async () => {
      // Ends in one of three ways: the editor opens, a refused entry closes the screen, or a
      // pop-up appears and the reload button returns. `tellIfRefused` is awaited first, so a
      // refusal isn't also reported as a failed request.
      const answer = await loadKeywords(params)
      if (!hasFailed(answer)) setLoaded(answer)
      else if (await tellIfRefused(answer)) navigation.goBack()
      else requestFailedPopUp()
    })
  useWhenever([], () => void load())

  // `loaded` is replaced during a save but not emptied, so the editor stays mounted and keeps its
  // state.
  if (loaded) return <Keywords entry={params} loaded={loaded} setLoaded={setLoaded} />
  return (
    <View style={styles.screen}>
      <Header titleText={t('keywordsScreenTitle')} onPress={navigation.goBack} />
      {!isLoading && (
        <View style={styles.missing}>
          <SolidButton title={t('reload')} width={200} func={load} />
        </View>
      )}
      <Preloader showPreloader={isLoading} />
    </View>
  )
}

interface KeywordsProps {
  entry: RootParams['KeywordsScreen']
  loaded: Loaded
  setLoaded: (loaded: Loaded) => void
}

function Keywords({ entry, loaded, setLoaded }: KeywordsProps) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Names the unsaved changes, so that those of one entry don't turn up in another.
  const id = entry.timelinePostData?.uid ?? entry.albumPostData?.albumCollectionMediaUid ?? ''
  // The baseline for comparisons, with no unfinished word: text still being typed counts as a
  // change.
  const stored = { tag: '', tagsArray: loaded.tags }
  const form = useEntry('keywords', id, () => ({ tag: '', added: [], removed: [] }), {
    latest: undefined, // what others have changed stays beside these changes
    // If applying the changes leaves the stored list as it is, they are there already and nothing
    // remains to be saved.
    hasArrived: ({ tag, ...changes }) => sameTags({ tag, tagsArray: withChanges(loaded.tags, changes) }, stored),
  })
  const { fields, change, question, isSaving, save } = form
  // This and `setTags` are inverse steps. With a and b loaded, a list of b and c is kept as c
  // added and a removed, and is rebuilt from that here.
  const tags: TagState = { tag: fields.tag, tagsArray: withChanges(loaded.tags, fields) }
  const setTags = ({ tag, tagsArray }: TagState) => change({ tag, ...keywordChanges(loaded.tags, tagsArray) })
  const hasChanges = !sameTags(tags, stored)
  const [isTyping, setIsTyping] = useState(false)
  // `onKeyboardGone` returns its own clean-up, which the effect passes on to React.
  useEffect(() => onKeyboardGone(() => setIsTyping(false)), [])

  const submit = () => {
    hideKeyboard()
    // Takes in a word that was typed but not finished. One that remains in `tag` found no room
    // under the limit, so nothing is sent.
    const whole = endTag(tags, MAX_TAGS)
    setTags(whole)
    // The list is passed on directly, because `tags` in this render still lacks the word that was
    // just finished.
    if (whole.tag) errorModalKeywordLimitPopUp()
    else save(() => send(whole.tagsArray))
  }

  const send = async (chosen: string[]): Promise<SavedEntry> => {
    const failed = (explain: () => void): SavedEntry => {
      explain()
      return { result: 'failed' }
    }
    // Loaded anew because saving replaces the whole list.
    const latest = await loadKeywords(entry)
    if (await tellIfRefused(latest)) return { result: 'refused', leave: navigation.goBack }
    if (hasFailed(latest)) return failed(requestFailedPopUp)
    setLoaded(latest)
    // `loaded` is still the list of the render in which saving began, even after `setLoaded`, so
    // the difference is what this user did. With a and b loaded, b and c chosen and d added by
    // others, the result holds b, c and d.
    const words = withChanges(latest.tags, keywordChanges(loaded.tags, chosen))
    // Checked again, since keywords from others can push a list over the limit that fitted on
    // screen.
    if (words.length > MAX_TAGS) return failed(errorModalKeywordLimitPopUp)
    const result = await saveKeywords(entry, words)
    if (result === 'saved') return { result, leave: navigation.goBack }
    // The entry can't be changed any more, so this leaves the whole stack rather than returning to
    // the screen before.
    if (result === 'refused') return { result, leave: () => navigation.dispatch(StackActions.popToTop()) }
    return failed(() => cautionPopUp(unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain'))))
  }

  const choose = (word: string) => {
    // `addTags` returns a `tag` of its own; putting the current one back keeps a half-typed word
    // when a suggestion is tapped.
    if (tags.tagsArray.length >= MAX_TAGS) errorModalKeywordLimitPopUp()
    else setTags({ ...addTags(tags, [word]), tag: tags.tag })
  }

  return (
    <View style={styles.screen}>
      <Header
        titleText={t('keywordsScreenTitle')}
        onPress={navigation.goBack}
        rightItem={<HeaderSaveButton title={t('Save')} disabled={!hasChanges || isSaving} func={submit} />}
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Tags label tags={tags} updateTagState={setTags} limitation={MAX_TAGS} onFocus={() => setIsTyping(true)} />
        {!isTyping && loaded.suggestions.length > 0 && (
          <Suggestions words={loaded.suggestions} chosen={tags.tagsArray} onChoose={choose} />
        )}
      </ScrollView>
      <Preloader showPreloader={isSaving} />
      <LeaveModal leavesFirst {...question} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { flexGrow: 1, justifyContent: 'space-between', paddingHorizontal: 20 },
  missing: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
