import { StackActions, useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { cautionPopUp, errorModalKeywordLimitPopUp, requestFailedPopUp, unlessOffline } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Header } from '@/components/headers/Header'
import { HeaderSaveButton } from '@/components/headers/HeaderSaveButton'
import { LeaveModal } from '@/components/modals/LeaveModal'
import { Tags } from '@/components/tags/Tags'
import { addTags, endTag, noTags, sameTags } from '@/components/tags/tagState'
import { white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useWhenever } from '@/components/useWhenever'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { onKeyboardGone } from '@/platform/input/keyboard'
import { MAX_TAGS } from '@/workflows/posts/tags'
import { useLeaving } from '../form/useLeaving'
import { Suggestions } from './Suggestions'
import { loadKeywords, saveKeywords } from './storedKeywords'

interface KeywordsScreenProps {
  route: { params: RootParams['KeywordsScreen'] }
}

/** The keywords of a stored post or album item. */
export function KeywordsScreen({ route: { params } }: KeywordsScreenProps) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { tags, setTags, loaded, isLoading, load } = useStoredKeywords(params)
  const [isSaving, run] = useBusy()
  const [isTyping, setIsTyping] = useState(false)
  const hasChanges = !!loaded && !sameTags(tags, { tag: '', tagsArray: loaded.tags })
  const { question, setFree } = useLeaving(hasChanges)
  useEffect(() => onKeyboardGone(() => setIsTyping(false)), [])

  const save = () =>
    run(async () => {
      const whole = endTag(tags, MAX_TAGS)
      setTags(whole)
      if (whole.tag) return errorModalKeywordLimitPopUp()
      const outcome = await saveKeywords(params, whole.tagsArray)
      if (outcome === 'failed') return cautionPopUp(unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain')))
      setFree()
      if (outcome === 'saved') navigation.goBack()
      else navigation.dispatch(StackActions.popToTop())
    })

  const choose = (word: string) => {
    if (tags.tagsArray.length >= MAX_TAGS) errorModalKeywordLimitPopUp()
    else setTags({ ...addTags(tags, [word]), tag: tags.tag })
  }

  return (
    <View style={styles.screen}>
      <Header
        titleText={t('keywordsScreenTitle')}
        onPress={navigation.goBack}
        rightItem={<HeaderSaveButton title={t('Save')} disabled={!hasChanges || isSaving} func={save} />}
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {loaded && (
          <>
            <Tags label tags={tags} updateTagState={setTags} limitation={MAX_TAGS} onFocus={() => setIsTyping(true)} />
            {!isTyping && loaded.suggestions.length > 0 && (
              <Suggestions words={loaded.suggestions} chosen={tags.tagsArray} onChoose={choose} />
            )}
          </>
        )}
        {!loaded && !isLoading && (
          <View style={styles.missing}>
            <SolidButton title={t('reload')} width={200} func={load} />
          </View>
        )}
      </ScrollView>
      <Preloader showPreloader={isLoading || isSaving} />
      <LeaveModal {...question} />
    </View>
  )
}

/** Nothing can be changed before the stored keywords are there: a save replaces all of them. */
function useStoredKeywords(entry: RootParams['KeywordsScreen']) {
  const [tags, setTags] = useState(noTags)
  const [loaded, setLoaded] = useState<Awaited<ReturnType<typeof loadKeywords>>>()
  const [isLoading, run] = useBusy()

  const load = () =>
    run(async () => {
      const answer = await loadKeywords(entry)
      if (!answer) return requestFailedPopUp()
      setTags({ tag: '', tagsArray: answer.tags })
      setLoaded(answer)
    })
  useWhenever([], () => void load())

  return { tags, setTags, loaded, isLoading, load }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { flexGrow: 1, justifyContent: 'space-between', paddingHorizontal: 20 },
  missing: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
