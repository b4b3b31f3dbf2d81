/*
 * Lays out the start screen: the carousel, the buttons for signing up and for invited users, and
 * the link to log in. Signing up and logging in navigate away, whereas the button for invited
 * users opens a sheet on this screen through a shared ref. The gradient and the scenery are
 * positioned absolutely and come first, so they lie behind the rest and take no space in the
 * column.
 */
import { useNavigation } from '@react-navigation/native'
import { LinearGradient } from 'expo-linear-gradient'
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Screens } from '@/analytics/names'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Icon } from '@/components/icons/Icon'
import { useScreenView } from '@/components/navigation/useScreenView'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { btnDefault, DeviceMetrics, grdFog, txtIcnDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { store } from '@/store'
import { CheckInviteBottomSheet } from './CheckInviteBottomSheet'
import { LoginTextButton } from './LoginTextButton'
import { scaled, scaledText } from './scaled'
import { WelcomeCarousel } from './WelcomeCarousel'

/** Where everybody begins who is not signed in. */
export function WelcomeScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Added to the scaled padding because the background reaches the screen's edges while the
  // content has to keep clear of notches and system bars.
  const { top, bottom } = useSafeAreaInsets()
  const invitationSheet = useRef<BottomSheetRef>(null)

  useScreenView(Screens.WelcomeScreen)

  // The store is read at the moment of the tap, so a link that arrived after the last render still
  // counts, and the screen need not subscribe. If inviteExpired is true, SignUpScreen leaves out
  // its button for invited users; without link data it is undefined and the button stays.
  const signUp = () =>
    navigation.navigate('SignUp', { inviteExpired: store.getState().currentDeepLinkData?.inviteExpired })

  return (
    <View style={[styles.screen, { paddingTop: top + scaled(40), paddingBottom: bottom + scaled(16) }]}>
      <LinearGradient colors={grdFog} locations={[0.39, 0.85]} style={StyleSheet.absoluteFill} />
      <Icon name="welcome-screen-background" width={DeviceMetrics.window.width} containerStyle={styles.scenery} />
      <WelcomeCarousel />
      <View style={styles.buttons}>
        <CustomPressable
          title={t('placeholderSignUpButtonText')}
          buttonStyle={[styles.button, styles.signUp]}
          titleStyle={styles.title}
          testID="welcomeSignUpButton"
          onPress={signUp}
        />
        <CustomPressable
          title={t('placeholderInvitedButtonText')}
          buttonStyle={[styles.button, styles.invited]}
          titleStyle={styles.title}
          testID="welcomeInvitedButton"
          onPress={() => invitationSheet.current?.present()}
        />
      </View>
      <LoginTextButton onPress={() => navigation.navigate('Login')} />
      <CheckInviteBottomSheet bottomSheetRef={invitationSheet} />
    </View>
  )
}

/**
 * Buttons shrink with the scale but not below 48: if scaled(50) came to 45, the height would be
 * 48. The sign-up button is at least its minimum width, and the invited one takes what is left of
 * the row.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'space-between' },
  scenery: { position: 'absolute', bottom: 0 },
  buttons: { flexDirection: 'row', gap: 10, paddingHorizontal: '5%' },
  button: { height: Math.max(48, scaled(50)), borderRadius: 30 },
  signUp: { minWidth: scaled(126), paddingHorizontal: scaled(16), backgroundColor: btnDefault },
  invited: { flex: 1, borderWidth: 1, borderColor: txtIcnDefault },
  title: { fontSize: scaledText(16) },
})
