/*
 * Takes a new address through three gates: the local rules, the question whether an account
 * already uses it, and ChangeEmailModal, which has the change confirmed. The text itself belongs
 * to the parent, which gets each edit through onChange. The fault is not stored but worked out on
 * each render from the text, isChecked and taken, so it follows the typing without being reset.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { ErrorText } from '@/components/forms/ErrorText'
import { emailRules, handleEmailValidation } from '@/components/forms/rules'
import { Header } from '@/components/headers/Header'
import { HeaderSaveButton } from '@/components/headers/HeaderSaveButton'
import { TextInput } from '@/components/TextInput'
import { bgDefault, textStyles, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Preloader } from '@/components/widgets/Preloader'
import { type TextKey, useTranslation } from '@/localization/translate'
import { WorkflowRunner } from '@/store'
import { ChangeEmailModal } from './ChangeEmailModal'

interface EmailEditorProps {
  email: string
  isChanged: boolean
  onChange: (email: string) => void
  back: () => void
  /** The account has the new address. */
  onSaved: () => void
}

/**
 * The first rule that fails decides. Blanks around the text do not count, so a text of three
 * blanks is empty rather than too short.
 */
function faultOf(email: string): TextKey | undefined {
  const text = email.trim()
  if (!text) return 'EmailCantBeEmpty'
  if (text.length < emailRules.minLength) return 'EmailShouldHaveAtLeast3Characters'
  return handleEmailValidation(text) ? undefined : 'EmailIsNotValid'
}

/** Another address for the account. The password and a code from the new mailbox confirm it. */
export function EmailEditor({ email, isChanged, onChange, back, onSaved }: EmailEditorProps) {
  const { t } = useTranslation()
  // Nobody is told of a fault while first typing. From the first attempt to save, each edit is
  // judged at once.
  const [isChecked, setIsChecked] = useState(false)
  // Holds the refused address itself instead of a flag: another text hides the fault, and the same
  // text brings it back.
  const [taken, setTaken] = useState<string>()
  const [isConfirming, setIsConfirming] = useState(false)
  const [isBusy, run] = useBusy()
  const newEmail = email.trim()
  const fault = newEmail === taken ? 'signUpError1' : isChecked ? faultOf(email) : undefined

  const save = () => {
    setIsChecked(true)
    // Asks faultOf directly, since fault still has the value of this render, from before
    // setIsChecked takes effect.
    if (faultOf(email)) return
    run(async () => {
      const answer = await WorkflowRunner.run(['account', 'checkEmailExist'], { email: newEmail })
      // Just a clear yes from the service stops here. If the question itself fails, the answer is
      // false and the dialog opens as it does for a free address.
      if (answer !== false && answer.data.checkIfUserExistsByEmail) setTaken(newEmail)
      else setIsConfirming(true)
    })
  }

  return (
    <View style={styles.screen}>
      <Header
        onPress={back}
        titleText={t('PersonalDetails')}
        rightItem={<HeaderSaveButton title={t('Save')} disabled={!isChanged || !!fault || isBusy} func={save} />}
      />
      <ScrollView keyboardShouldPersistTaps="handled">
        <TextInput
          autoFocus
          value={email}
          maxLength={emailRules.maxLength}
          aria-label={t('Email')}
          aria-invalid={!!fault}
          keyboardType="email-address"
          autoCapitalize="none"
          autoComplete="email"
          autoCorrect={false}
          returnKeyType="done"
          style={styles.field}
          onChangeText={onChange}
          onSubmitEditing={() => isChanged && save()}
        />
        {fault && <ErrorText style={styles.fault}>{t(fault)}</ErrorText>}
      </ScrollView>
      <Preloader showPreloader={isBusy} />
      <ChangeEmailModal
        stateModal={isConfirming}
        closeModal={() => setIsConfirming(false)}
        newEmail={newEmail}
        onConfirmPress={onSaved}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  field: { height: 64, marginTop: 10, paddingHorizontal: 20, ...textStyles.bold16, backgroundColor: white },
  fault: { marginTop: 10, paddingHorizontal: 20, textAlign: 'left' },
})
