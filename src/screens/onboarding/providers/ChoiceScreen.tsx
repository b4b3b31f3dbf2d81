/*
 * Lays out the ways into an account under a greeting and lets one of them run at a time. A single
 * busy flag serves the whole screen: a provider's button starts its work through take, and the
 * flag then disables both, reaches the email button through its render function and shows the
 * preloader. The caller supplies the text, the email button and whatever stands beneath.
 */
import { useNavigation } from '@react-navigation/native'
import type { PropsWithChildren, ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackArrowNavigationButton } from '@/components/headers/BackArrowNavigationButton'
import { Text } from '@/components/Text'
import { bgDefault } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Preloader } from '@/components/widgets/Preloader'
import { signInProvider } from '@/platform/services/signInProvider'
import { GreetingPanda } from '../GreetingPanda'
import { HelloText } from '../signIn/HelloText'
import { AppleAuthButton } from './AppleAuthButton'
import { GoogleAuthButton } from './GoogleAuthButton'

interface ChoiceScreenProps extends PropsWithChildren {
  text: string
  backTestId: string
  /** The way by email, below those with a provider. */
  renderEmailButton: (isBusy: boolean) => ReactNode
}

/** Asks with which account somebody wants to come in. */
export function ChoiceScreen({ text, backTestId, renderEmailButton, children }: ChoiceScreenProps) {
  const navigation = useNavigation()
  // The insets are applied by hand, as the screen has no header of its own to do it. A bottom
  // inset of 34 gives a padding of 54.
  const { top, bottom } = useSafeAreaInsets()
  const [isBusy, take] = useBusy()

  // The arrow stands outside the scroll view, so it keeps its place while the content moves. The
  // preloader comes last and is drawn above both.
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={[styles.content, { paddingTop: top, paddingBottom: bottom + 20 }]}>
        <View style={styles.middle}>
          <GreetingPanda />
          <HelloText fontSize={45} />
          <Text variant="semiBold16" style={styles.text}>
            {text}
          </Text>
          <View style={styles.buttons}>
            {signInProvider.hasApple && <AppleAuthButton loading={isBusy} take={take} />}
            <GoogleAuthButton loading={isBusy} take={take} />
            {renderEmailButton(isBusy)}
          </View>
        </View>
        {children}
      </ScrollView>
      <BackArrowNavigationButton onPress={navigation.goBack} testId={backTestId} styles={[styles.back, { top }]} />
      <Preloader showPreloader={isBusy} />
    </View>
  )
}

/**
 * flexGrow lets the middle part fill a tall screen, which centres the choices and pushes the
 * children to the bottom. On a small screen the content grows beyond it and scrolls.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  back: { position: 'absolute' },
  content: { flexGrow: 1 },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 16 },
  text: {
    maxWidth: 300,
    marginTop: 4,
    lineHeight: 24,
    textAlign: 'center',
  },
  buttons: { gap: 15, marginTop: 30 },
})
