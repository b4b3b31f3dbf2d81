/*
 * Edits the user's name and picture in a form, and swaps the whole form for EmailEditor while an
 * address is being entered. Edits lie in local state, where undefined means untouched and lets the
 * store's value show through. useSaving gets the flags and the save and leave actions, and gives
 * back the button, the dialogs and the ways out. The address is not part of save: the editor has
 * its own path to the service, and the form's edits outlive it.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { checkToken } from '@/api/session/checkToken'
import { rootReset } from '@/bridge/navigation'
import { nicknameRules } from '@/components/forms/rules'
import { useSaving } from '@/components/forms/useSaving'
import { Header } from '@/components/headers/Header'
import { Text } from '@/components/Text'
import { TextInput } from '@/components/TextInput'
import { bgDefault, textStyles, txtQuiet, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { type ChosenPicture, saveOwnPicture } from '@/screens/avatars'
import { StateHelper, store, useCustomSelector, WorkflowRunner } from '@/store'
import { refreshEmailState } from '@/workflows/account/emailState'
import { PictureField } from '../PictureField'
import { EmailEditor } from './EmailEditor'
import { EmailLine } from './EmailLine'

const { maxLength } = nicknameRules
/** A long name is read from its beginning, until somebody edits it. */
const atStart = { start: 0, end: 0 }

/** The user's own name, picture and address. A link in a mail leads here, too. */
export function ProfileScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const nickname = useCustomSelector((state) => state.nicknameData?.nickname ?? '')
  const ownPicture = useCustomSelector((state) => state.avatarUser.file_path)
  const ownEmail = useCustomSelector((state) => state.email)
  // What has not been touched is shown as it is now.
  const [edited, setEdited] = useState<string>()
  const [picture, setPicture] = useState<ChosenPicture>()
  // Without focus the selection is pinned to the start. It has to be released while typing, or the
  // cursor would be held there.
  const [isTyping, setIsTyping] = useState(false)
  /** The new address, while somebody enters one. Nothing else is shown then. */
  const [email, setEmail] = useState<string>()
  // An emptied field is an edit as well: with ?? the empty text stays, where || would bring the
  // stored name back. Such a name counts as changed but cannot be saved.
  const name = edited ?? nickname
  const isNameChanged = name.trim() !== nickname.trim() // keyboards add a blank
  const isPersonChanged = !!picture || isNameChanged
  // The editor opens with ownEmail as its text, so it begins unchanged.
  const isEmailChanged = email !== undefined && email.trim() !== ownEmail

  useFocusEffect(
    useCallback(() => {
      // Runs on each return to the screen, not just the first time. The empty dependency list
      // keeps the callback the same; a new one on each render would send both requests again and
      // again.
      checkToken()
      refreshEmailState()
    }, []),
  )

  const saving = useSaving({
    isChanged: isPersonChanged || isEmailChanged,
    canSave: isPersonChanged && name.trim() !== '',
    // Gives false as soon as one part fails, and keeps the edits that were not saved. A saved name
    // is cleared at once, so if the picture then fails, the next attempt sends the picture alone.
    async save() {
      if (isNameChanged) {
        if (!(await saveName(name.trim()))) return false
        setEdited(undefined)
      }
      // Last, because there may be no room for it.
      const isSaved = !picture || (await saveOwnPicture(picture))
      if (isSaved) setPicture(undefined)
      return isSaved
    },
    // A screen that was opened with nothing beneath it cannot go back, so the last case starts
    // afresh at AccountTab.
    leave() {
      // Whoever gives up the new address still has a name or a picture to save.
      if (email !== undefined && isPersonChanged) setEmail(undefined)
      else if (navigation.canGoBack()) navigation.goBack()
      else rootReset('Root', { screen: 'AccountTab' })
    },
  })

  // For useSaving a changed name or picture counts as a change too, so the editor's way back is
  // chosen by isEmailChanged alone. Both branches have to draw saving.dialogs, or its questions
  // could not appear. Once onSaved clears email, the editor unmounts and its modal's password and
  // code go with it.
  if (email !== undefined) {
    return (
      <>
        <EmailEditor
          email={email}
          isChanged={isEmailChanged}
          onChange={setEmail}
          back={isEmailChanged ? saving.back : saving.goAway}
          onSaved={() => setEmail(undefined)}
        />
        {saving.dialogs}
      </>
    )
  }
  return (
    <View style={styles.screen}>
      <Header onPress={saving.back} titleText={t('PersonalDetails')} rightItem={saving.saveButton} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.row}>
          <PictureField name={nickname} picture={picture?.image || ownPicture} size={40} onChange={setPicture} />
          <TextInput
            value={name}
            maxLength={maxLength}
            placeholder={t('nicknamePlaceholderProfile')}
            aria-label={t('nicknamePlaceholderProfile')}
            autoComplete="nickname"
            returnKeyType="done"
            selection={isTyping ? undefined : atStart}
            style={styles.name}
            onChangeText={setEdited}
            onFocus={() => setIsTyping(true)}
            onBlur={() => setIsTyping(false)}
          />
          <Text variant="medium13" style={styles.counter}>
            {maxLength - name.length}
          </Text>
        </View>
        <View style={styles.row}>
          <EmailLine editEmail={() => setEmail(ownEmail)} />
        </View>
      </ScrollView>
      {saving.dialogs}
    </View>
  )
}

/**
 * Sends the stored address along with the new name. A falsy answer leaves the store as it was.
 */
async function saveName(nickname: string) {
  const { email } = store.getState()
  const answer = await WorkflowRunner.run(['media', 'updateUserProfile'], { email, nickname })
  if (!answer) return false
  // The store takes the name from the answer, not the typed one, and the other fields of
  // nicknameData stay. An answer without an address keeps the one that was sent.
  StateHelper.mergeIn(['nicknameData'], { nickname: answer.nickname })
  StateHelper.setIn(['email'], answer.email ?? email)
  return true
}

/**
 * With a minWidth of 0 the name can shrink below the width of its text, so a long one does not
 * push the counter out of the row.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  content: { gap: 10, paddingTop: 10, paddingBottom: 40 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    minHeight: 64,
    paddingHorizontal: 20,
    backgroundColor: white,
  },
  name: { flex: 1, minWidth: 0, minHeight: 48, ...textStyles.bold16 },
  counter: { color: txtQuiet },
})
