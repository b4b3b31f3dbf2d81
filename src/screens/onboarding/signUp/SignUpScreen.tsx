/*
 * Offers the ways to create an account, with a link to log in and the terms below. ChoiceScreen
 * reports whether it is busy, and both email-area buttons are disabled meanwhile. The button for
 * invited users opens a sheet through a ref that this screen shares with the sheet.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useRef } from 'react'
import { StyleSheet } from 'react-native'
import { Screens } from '@/analytics/names'
import type { RootParams } from '@/bridge/routes'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { useScreenView } from '@/components/navigation/useScreenView'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { accentDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { ChoiceScreen } from '../providers/ChoiceScreen'
import { CheckInviteBottomSheet } from '../welcome/CheckInviteBottomSheet'
import { LoginTextButton } from '../welcome/LoginTextButton'
import { SignUpButton } from './SignUpButton'
import { TermsText } from './TermsText'

export function SignUpScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<RootParams, 'SignUp'>>()
  // Null until the sheet is mounted, hence the optional call on press. The sheet uses the same ref
  // to dismiss itself.
  const invitationSheet = useRef<BottomSheetRef>(null)
  // Either param means that the question of an invitation is settled, so the button for invited
  // users is left out. With no params at all this is undefined and the button shows.
  const hasAnswered = params?.acceptInvite || params?.inviteExpired

  useScreenView(Screens.SignUp)

  return (
    <ChoiceScreen
      text={t('EmailScreenText')}
      backTestId="signupBackButton"
      renderEmailButton={(isBusy) => (
        <>
          <SignUpButton loading={isBusy} />
          {!hasAnswered && (
            <CustomPressable
              title={t('signUpInvitedButton')}
              disabled={isBusy}
              buttonStyle={styles.invited}
              titleStyle={styles.invitedTitle}
              onPress={() => invitationSheet.current?.present()}
            />
          )}
        </>
      )}
    >
      <LoginTextButton onPress={() => navigation.navigate('Login')} />
      <TermsText />
      <CheckInviteBottomSheet bottomSheetRef={invitationSheet} />
    </ChoiceScreen>
  )
}

const styles = StyleSheet.create({
  invited: { minHeight: 45 },
  invitedTitle: { fontSize: 16, color: accentDefault, textAlign: 'center' },
})
