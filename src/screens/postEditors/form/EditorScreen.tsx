import { type ComponentRef, type PropsWithChildren, type ReactNode, useRef } from 'react'
import { KeyboardAvoidingView, ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { white } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { keepFieldInSight } from '@/platform/input/fieldInSight'

interface EditorScreenProps extends PropsWithChildren {
  header: ReactNode
  isBusy: boolean
}

/** A form about one entry. The field in use stays in sight above the keyboard. */
export function EditorScreen({ header, isBusy, children }: EditorScreenProps) {
  const { bottom } = useSafeAreaInsets()
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.screen}>
      {header}
      <ScrollView
        ref={scroller}
        onLayout={({ nativeEvent }) => keepFieldInSight(scroller.current, nativeEvent.layout.height)}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: bottom + 40 }}
      >
        {children}
      </ScrollView>
      <Preloader showPreloader={isBusy} />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: white } })
