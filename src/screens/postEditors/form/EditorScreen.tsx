import { type PropsWithChildren, type ReactNode, useEffect } from 'react'
import { KeyboardAvoidingView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FormScroller } from '@/components/forms/FormScroller'
import { white } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { hideKeyboard } from '@/platform/input/keyboard'

interface EditorScreenProps extends PropsWithChildren {
  header: ReactNode
  isBusy: boolean
}

/** A form about one entry. The field in use stays in sight above the keyboard. */
export function EditorScreen({ header, isBusy, children }: EditorScreenProps) {
  const { bottom } = useSafeAreaInsets()
  useEffect(() => {
    if (isBusy) hideKeyboard() // what is typed on would go with the editor, and nowhere
  }, [isBusy])

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.screen}>
      {header}
      <FormScroller contentStyle={{ paddingBottom: bottom + 40 }}>{children}</FormScroller>
      <Preloader showPreloader={isBusy} />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: white } })
