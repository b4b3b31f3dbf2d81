/*
 * Shows the profile of one child or pet, which its owner can edit and a follower can only read.
 * useProfileEdits holds the unsaved values and knows how to save them; useSaving is given the
 * change flag, the save and the way out, and supplies the back actions, the save button and the
 * dialogs rendered here. Ownership and the right to invite are read from the store, so the screen
 * follows when they change. On each focus, useVisit brings the session, the current Timeline and
 * the people up to date.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { type ComponentRef, useCallback, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { checkToken } from '@/api/session/checkToken'
import { ErrorText } from '@/components/forms/ErrorText'
import { useSaving } from '@/components/forms/useSaving'
import { Header } from '@/components/headers/Header'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { learnPeople } from '@/components/people/usePeople'
import { Text } from '@/components/Text'
import { TextInput } from '@/components/TextInput'
import { bgDefault, textStyles, txtQuiet, white } from '@/components/tokens'
import { CustomSwitcher } from '@/components/widgets/CustomSwitcher'
import { getDateText } from '@/formats/dates'
import { serverTime } from '@/formats/serverClock'
import { useTranslation } from '@/localization/translate'
import {
  type AccountSubject,
  type FollowedSubject,
  may,
  ownsTimeline,
  store,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { PictureField } from '../PictureField'
import { BirthdayRow } from './BirthdayRow'
import { People } from './People'
import { RemovalButton } from './RemovalButton'
import { useProfileEdits } from './useProfileEdits'

interface SubjectProfileProps {
  /**
   * A followed subject can carry an ownerName, which is why the row with the owner tests for that
   * key before it reads it.
   */
  subject: AccountSubject | FollowedSubject
  /** Whoever came from the profiles of the account goes back to them. */
  isFromAccount: boolean
}

/** A child or pet with its people. Who only follows it can look, and leave. */
export function SubjectProfile({ subject, isFromAccount }: SubjectProfileProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const navigation = useNavigation()
  const { timelineId } = subject
  const isOwn = useCustomSelector(ownsTimeline(timelineId))
  // Separate from ownership: a follower who holds this right sees the people too, and an owner
  // sees them in any case.
  const mayInvite = useCustomSelector(may('create_invitee', timelineId))
  // These values already have the unsaved edits laid over the subject, so the fields show what is
  // being typed. The header, the people and the removal button use the subject itself and keep the
  // old name until a save has changed it.
  const { name, day, isDue, picture, suggestions, edit, nameFault, ...edits } = useProfileEdits(subject)
  // Set by the first attempt to save with a faulty name and not reset afterwards. Until then an
  // emptied field is not marked; from then on the error comes and goes with nameFault as the name
  // is typed.
  const [showsError, setShowsError] = useState(false)
  const nameField = useRef<ComponentRef<typeof TextInput>>(null)
  useVisit(timelineId, mayInvite)

  // A follower has nothing to save, whatever the edits say, so isOwn comes first.
  const saving = useSaving({
    isChanged: isOwn && edits.isChanged,
    // Passes on the result of edits.save: true, false, or undefined when the person has been told
    // already. A faulty name stops here, before anything is sent, and also gives undefined,
    // because the error text does the telling.
    async save() {
      if (!nameFault) return edits.save()
      setShowsError(true)
      nameField.current?.focus() // it may be far above
      return undefined
    },
    leave: () => (isFromAccount ? navigation.navigate('Account', { openManageTimelines: true }) : navigation.goBack()),
  })
  // While a save is running the handler gives false and does not call goAway, so leaving is not
  // started in the middle of it.
  useScreenBack(() => !saving.isBusy && saving.goAway())

  // In the age text a blank after a digit becomes a no-break space, so "2 years 3 months" may wrap
  // before the 3 but not after it. Followers get no onChange for the picture and the birthday, and
  // a name field that is not editable. Their removal button stands above the people, the owner's
  // below them.
  return (
    <View style={styles.screen}>
      <Header
        onPress={saving.back}
        titleText={t('manageProfileHeaderText', { babyName: subject.name })}
        rightItem={isOwn && saving.saveButton}
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ paddingBottom: bottom + 40 }}>
        <View style={[styles.row, isOwn && styles.editable]}>
          <PictureField
            size={50}
            name={subject.name}
            picture={picture?.image || subject.originalFilePath}
            onChange={isOwn ? (chosen) => edit({ picture: chosen }) : undefined}
          />
          <TextInput
            ref={nameField}
            value={name}
            editable={isOwn}
            maxLength={30}
            placeholder={t('nicknamePlaceholderProfile')}
            aria-label={t('nicknamePlaceholderProfile')}
            aria-invalid={showsError && !!nameFault}
            returnKeyType="done"
            style={styles.name}
            onChangeText={(text) => edit({ name: text })}
          />
          <Text variant="medium13" style={styles.age}>
            {getDateText(serverTime(), day, isDue).replace(/(\d) /g, '$1\u00A0')}
          </Text>
        </View>
        {showsError && nameFault && <ErrorText style={styles.error}>{t(nameFault)}</ErrorText>}
        <View style={[styles.row, isOwn && styles.editable]}>
          <BirthdayRow
            subject={subject}
            day={day}
            isDue={isDue}
            onChange={isOwn ? (picked) => edit({ day: picked }) : undefined}
          />
        </View>
        {isOwn ? (
          <View style={styles.suggestions}>
            <View style={[styles.row, styles.editable]}>
              <Text variant="semiBold14" style={styles.label}>
                {t('DoYouWantToSeeCaptureSuggestionsInTheTimeline')}
              </Text>
              <CustomSwitcher
                isOn={suggestions === 'ON'}
                label={t('DoYouWantToSeeCaptureSuggestionsInTheTimeline')}
                onChange={(isOn) => edit({ suggestions: isOn ? 'ON' : 'OFF' })}
              />
            </View>
            <Text variant="medium13" style={styles.hint}>
              {t('BrisvaleSuggestions')}
            </Text>
          </View>
        ) : (
          <View style={styles.row}>
            <Text variant="semiBold14" style={styles.label}>
              {t('profileOwner')}
            </Text>
            <Text variant="medium14">{'ownerName' in subject && subject.ownerName}</Text>
          </View>
        )}
        {!isOwn && <RemovalButton subject={subject} isOwn={false} />}
        {(isOwn || mayInvite) && <People subject={subject} />}
        {isOwn && <RemovalButton subject={subject} isOwn />}
      </ScrollView>
      {saving.dialogs}
    </View>
  )
}

/**
 * Brings what the screen shows up to date each time somebody comes to it. Its people are known for the Timeline on screen
 * only: that comes back, too, after a look at somebody else's news.
 */
function useVisit(timelineId: string, mayInvite: boolean) {
  // useFocusEffect runs again whenever it is given a new function, so the callback is memoised. It
  // runs on each focus and, while the screen is focused, when the Timeline or the right to invite
  // changes.
  useFocusEffect(
    useCallback(() => {
      // None of these calls is waited for; the screen meanwhile shows what the store has.
      checkToken()
      // Read at the moment of the visit and not through a selector. As a dependency it would run
      // the effect again at each switch made elsewhere, and this screen would switch straight
      // back.
      if (store.getState().timelineId !== timelineId) {
        WorkflowRunner.run(['subjects', 'switchToTimeline'], { timelineId })
      }
      // If the right to invite arrives while the screen is open, the effect runs again and asks
      // for the people then.
      if (mayInvite) learnPeople()
    }, [timelineId, mayInvite]),
  )
}

/**
 * In the first row the name gives way: it may shrink to nothing, while the age keeps its width, up
 * to 36% of the row. The automatic end margin of label pushes what follows it to the far edge.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    minHeight: 64,
    marginTop: 10,
    paddingHorizontal: 20,
    paddingVertical: 8,
  },
  editable: { backgroundColor: white },
  name: { flex: 1, minWidth: 0, minHeight: 44, ...textStyles.bold16 },
  age: { flexShrink: 0, maxWidth: '36%', lineHeight: 18, color: txtQuiet, textAlign: 'right' },
  error: { marginTop: 8, paddingHorizontal: 20, textAlign: 'left' },
  suggestions: { gap: 8 },
  label: { flexShrink: 1, marginEnd: 'auto', lineHeight: 20 },
  hint: { paddingHorizontal: 20, color: txtQuiet },
})
