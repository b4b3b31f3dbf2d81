import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { type ComponentRef, useCallback, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { checkToken } from '@/api/session/checkToken'
import { contentNotAvailablePopUp, WarningVariant } from '@/bridge/popUps'
import { ErrorText } from '@/components/forms/ErrorText'
import { handleEmojiValidation } from '@/components/forms/rules'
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
import { type TextKey, useTranslation } from '@/localization/translate'
import type { ChosenPicture } from '@/screens/avatars'
import {
  type AccountSubject,
  type FollowedSubject,
  may,
  ownsTimeline,
  StateHelper,
  store,
  subjectOn,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { PictureField } from '../PictureField'
import { BirthdayRow } from './BirthdayRow'
import { People } from './People'
import { RemovalButton } from './RemovalButton'
import { isSameDay, saveNameAndDay, savePicture } from './saveSubject'

interface SubjectProfileProps {
  subject: AccountSubject | FollowedSubject
  /** Whoever came from the profiles of the account goes back to them. */
  isFromAccount: boolean
}

/** What somebody has changed and not saved. Everything else is shown as it is now. */
interface Edits {
  name?: string
  day?: string
  picture?: ChosenPicture
  suggestions?: 'ON' | 'OFF'
}

function faultOf(name: string, type: string): TextKey | undefined {
  if (!handleEmojiValidation(name)) return 'nameWithoutEmoji'
  if (name.trim()) return undefined
  return type === 'child' ? 'EnterAValidBabyName' : 'PleaseEnterAValidNickname'
}

/** A child or pet with its people. Who only follows it can look, and leave. */
export function SubjectProfile({ subject, isFromAccount }: SubjectProfileProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const navigation = useNavigation()
  const { timelineId } = subject
  const isOwn = useCustomSelector(ownsTimeline(timelineId))
  const mayInvite = useCustomSelector(may('create_invitee', timelineId))
  const storedSuggestions = useCustomSelector((state) => state.suggestions)
  const [edits, setEdits] = useState<Edits>({})
  const [showsError, setShowsError] = useState(false)
  const nameField = useRef<ComponentRef<typeof TextInput>>(null)
  useVisit(timelineId, mayInvite)

  const edit = (more: Edits) => setEdits((before) => ({ ...before, ...more }))
  const { name = subject.name, day = subject.birthday, suggestions = storedSuggestions, picture } = edits
  const details = {
    ...(name.trim() !== subject.name.trim() && { name: name.trim() }), // keyboards add a blank
    ...(!isSameDay(day, subject.birthday) && { birthday: day }),
  }
  const nameFault = faultOf(name, subject.type)
  const areDetailsChanged = Object.keys(details).length > 0

  const save = async () => {
    if (nameFault) {
      setShowsError(true)
      nameField.current?.focus() // it may be far above
      return undefined
    }
    if (areDetailsChanged) {
      if (!(await saveNameAndDay(subject, details))) return false
      edit({ name: undefined, day: undefined })
    }
    StateHelper.setIn(['suggestions'], suggestions)
    // Last, because there may be no room for it.
    if (picture) {
      const isSaved = await savePicture(subject, picture, day)
      if (!isSaved) return isSaved
      edit({ picture: undefined })
    }
    return true
  }
  const saving = useSaving({
    isChanged: isOwn && (areDetailsChanged || !!picture || suggestions !== storedSuggestions),
    async save() {
      const isSaved = await save()
      if (isSaved === false) await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
      if (subjectOn(timelineId)(store.getState())) return isSaved
      contentNotAvailablePopUp(WarningVariant.Second) // the screen closes, as after a save
      return undefined
    },
    leave: () => (isFromAccount ? navigation.navigate('Account', { openManageTimelines: true }) : navigation.goBack()),
  })
  useScreenBack(() => !saving.isBusy && saving.goAway())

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
            {getDateText(serverTime(), day).replace(/(\d) /g, '$1\u00A0')}
          </Text>
        </View>
        {showsError && nameFault && <ErrorText style={styles.error}>{t(nameFault)}</ErrorText>}
        <View style={[styles.row, isOwn && styles.editable]}>
          <BirthdayRow subject={subject} day={day} onChange={isOwn ? (picked) => edit({ day: picked }) : undefined} />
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
  useFocusEffect(
    useCallback(() => {
      checkToken()
      if (store.getState().timelineId !== timelineId) {
        WorkflowRunner.run(['subjects', 'switchToTimeline'], { timelineId })
      }
      if (mayInvite) learnPeople()
    }, [timelineId, mayInvite]),
  )
}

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
